#pragma once

#include <memory>

#include "base/Fields.h"
#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "client/farm/FarmSource.h"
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

    Routine Init(FarmSource newSource);

    // What lives on a farm asks here, not the farm that is shown.
    virtual bool IsVisited() const { return false; }
    const FarmSource& Source() const { return source; }
    bool IsExpandedGrid(Cell gridPos) const;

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
    FarmSource source;
    std::unique_ptr<ProductionManager> productionMgr;
    std::unique_ptr<FarmDecoController> decoContoroller;
    bool isCameraMove = true;
    Subscription levels;

    FIELDS(BaseFarm, cameraController, characterMgr, backGroundLayer)
};

}  // namespace Olvo
