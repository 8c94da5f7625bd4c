#pragma once

#include <memory>

#include "base/Fields.h"
#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "engine/scene/Component.h"

namespace Olvo {

class BackGroundLayer;
class CameraController;
class CharacterManager;
class FarmDecoController;
class ProductionManager;
struct PointerEvent;

// A farm on the screen, the player's own or a visited one. It is switched off until it is built.
class BaseFarm : public Component {
public:
    BaseFarm();
    ~BaseFarm() override;

    Routine Init();

    CharacterManager* CharacterMgr() const;
    CameraController* CameraCtrl() const;
    ProductionManager& ProductionMgr() { return *productionMgr; }
    FarmDecoController& DecoContoroller() { return *decoContoroller; }

    bool IsCameraMove() const { return isCameraMove; }
    void SetIsCameraMove(bool value);
    Cell GetTouchGrid(const PointerEvent& event) const;

    virtual void LevelChanged(int) {}

    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

private:
    void ShowBackground();

    Ref<CameraController> cameraController;
    Ref<CharacterManager> characterMgr;
    Ref<BackGroundLayer> backGroundLayer;
    std::unique_ptr<ProductionManager> productionMgr;
    std::unique_ptr<FarmDecoController> decoContoroller;
    bool isCameraMove = true;
    Subscription levels;

    FIELDS(BaseFarm, cameraController, characterMgr, backGroundLayer)
};

}  // namespace Olvo
