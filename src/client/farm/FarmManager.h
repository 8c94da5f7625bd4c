#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "engine/scene/SceneSingleton.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class BaseFarm;
class Camera;
class OtherFarm;
class PlayerFarm;
class TouchManager;

// The root of the farm world: the player's farm and, during a visit, another one.
class FarmManager : public SceneSingleton<FarmManager>, public PointerHandler {
public:
    std::function<void()> OnInitialized;  // the player's farm stands

    static BaseFarm* GetFarm();  // the one that is shown
    static Olvo::PlayerFarm* PlayerFarm();
    static Olvo::OtherFarm* OtherFarm();
    static TouchManager* TouchMgr();
    static bool IsFriendFarm();  // a visited farm is shown
    static Camera* FarmCamera();

    // On the farm that is shown.
    static bool IsExpanded(int expansionId);
    static bool IsExpandedGrid(Cell gridPos);

    // Visits. What is shown there was put into FarmSource before.
    static inline Event<> OnShowOtherFarm, OnCloseOtherFarm;
    void ShowOtherFarm();
    void DestroyOtherFarm();  // before the next visit begins
    void BackMyFarm();

    void Awake() override;

    // The mouse wheel moves the camera of the farm that is shown.
    bool HandlesPointer(PointerKind kind) const override { return kind == PointerKind::Wheel; }
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    Routine Build();
    Routine Visit();
    void SwitchTouches();
    static Camera* CameraOf(const BaseFarm& farm);

    Ref<TouchManager> touchManager;
    Ref<Olvo::PlayerFarm> playerFarm;
    Ref<Olvo::OtherFarm> otherFarm;
    Ref<Camera> farmCamera;
    bool isFriendFarm = false;

    FIELDS(FarmManager, playerFarm)
};

}  // namespace Olvo
