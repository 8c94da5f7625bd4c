#pragma once
// The node of a whole layer of the screen: as large as the screen in logical units. Switched off for touches with
// `touchable`, faded with `alpha`.

#include "engine/draw/GroupAlpha.h"

namespace Olvo {

class Camera;

class Canvas : public GroupAlpha {
public:
    // 720 units high on screens of 16:9 or wider, 1280 wide on narrower ones.
    static Vec2 ScreenSize();
    static void FitAll();  // called by the frame loop

    void OnEnable() override;
    void OnDisable() override;

private:
    void Fit(Vec2 size);
    OptRef<Camera> camera;  // shows just this much
    FIELDS(Canvas, camera)
};

}  // namespace Olvo
