#pragma once

#include "base/Fields.h"
#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

namespace Olvo {

class BaseFarm;
class Camera;
class TouchManager;
struct PointerEvent;

// Pans and zooms a farm. It moves a point that the camera follows as far as the landscape reaches.
class CameraController : public Component {
public:
    void Init(const BaseFarm& farm);

    Vec2 CameraFollowPos() const;
    void SetCameraFollowPos(Vec2 world);
    bool IsCameraScroll() const { return isCameraScroll; }
    void SetIsCameraScroll(bool value) { isCameraScroll = value; }  // by itself, while a finger is near the edge

    Cell GetTouchGrid(Vec2 screenPos, bool isGridInside) const;
    Vec2 ScreenToWorldPosition(Vec2 screenPos) const;

    TweenRef DoMove(Cell gridPos, float second, float diffX);  // diffX: to the side, in half heights of the view
    void StopGlide() { dragVelocity = {}; }
    void SetCameraPosition(Cell gridPos);
    void SetCameraEnabled(bool enabled);  // off while another farm is shown
    void OnWheel(const PointerEvent& event);

    void Awake() override;
    void Update() override;

private:
    bool IsShown() const;
    void TouchInit(const BaseFarm& farm);
    void CameraInit();
    void Measure();
    void Follow();

    void OnPointerDown();
    void OnDrag();
    void OnEndDrag();
    Routine KeepVelocity(Vec2 velocity);
    Routine Glide();
    void CameraScaling(float scaleDistance);
    bool GetsReadyToZoom();
    void TurnWheel();
    void CameraScroll();
    float FingerDistance() const;

    float maxCameraScale = 133;  // percent of the default size
    float attenuation = 0.5f;    // what is left of a glide's speed after 0.1 s
    float scrollSpeed = 300;     // units a second
    Ref<Camera> virtualCamera;
    Ref<Node> cameraFollow;
    Ref<Node> room;  // its rectangle is what may be seen
    bool isCameraScroll = false;
    Ref<TouchManager> touchManager;
    float defaultCameraSize = 360, maxCameraSize = 360, minCameraSize = 360;
    float viewScale = 1;                // the chosen size, in default sizes; a window of another shape may show less
    float moveSpeedWithCameraSize = 1;  // units for each pixel
    Vec2 dragVelocity;
    double lastDragTime = 0;
    float fingerDistance = 0;
    float wheelLeft = 0;  // notches that are still to be carried out
    Vec2 wheelPoint;

    FIELDS(CameraController, maxCameraScale, attenuation, scrollSpeed, virtualCamera, cameraFollow, room)
};

}  // namespace Olvo
