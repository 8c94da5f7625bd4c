/*
 * Builds a farm in steps and then keeps it running. Awake makes the two managers and switches the
 * component off; Init stores the source, shows the landscape, waits for decorations and
 * characters, sets up the camera, and switches it on again. From then on Update drives production.
 * Touches on the camera are turned on and off here but handled in CameraController.
 */
#include "client/farm/BaseFarm.h"

#include "client/farm/BackGroundLayer.h"
#include "client/farm/CameraController.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/TouchManager.h"
#include "client/farm/characters/CharacterManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/PointerEvent.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(BaseFarm, Component);

// Constructor and destructor stand here because the header only forward-declares the managers, and
// unique_ptr needs the full types to delete them.
BaseFarm::BaseFarm() = default;
BaseFarm::~BaseFarm() = default;

CharacterManager* BaseFarm::CharacterMgr() const { return characterMgr; }
CameraController* BaseFarm::CameraCtrl() const { return cameraController; }

void BaseFarm::Awake() {
    productionMgr = std::make_unique<ProductionManager>(*this);
    decoContoroller = std::make_unique<FarmDecoController>(*this);
    SetEnabled(false);
}

Routine BaseFarm::Init(FarmSource newSource) {
    // Comes first, because IsExpandedGrid answers from the source.
    source = std::move(newSource);
    ShowBackground();
    co_await NextFrame();
    // The same choice of number as in ShowBackground: 0 while the tutorial runs. The two must
    // agree.
    co_await decoContoroller->Init(
        TutorialService::IsProcessing() ? 0 : MasterDataManager::Setting.GetIntValue("background_image_no"));
    co_await characterMgr->Init(this);
    cameraController->Init(*this);
    SetEnabled(true);
}

// The first-play tutorial is told before the first landscape; the season comes after it.
void BaseFarm::ShowBackground() {
    const int number = MasterDataManager::Setting.GetIntValue("background_image_no");
    if (!TutorialService::IsProcessing() || number == 0) return backGroundLayer->Init(number);
    backGroundLayer->Init(0);
    // The number is captured now and used when the tutorial ends; picture and decorations change
    // together.
    subscriptions += TutorialService::OnFinished.Subscribe([this, number] {
        backGroundLayer->Init(number);
        decoContoroller->SetBackgroundImageNo(number);
    });
}

// A cell whose id is not in the Expansion table counts as expanded; the source is asked about the
// others.
bool BaseFarm::IsExpandedGrid(Cell cell) const {
    const int id = FarmUtil::GetExpansionId(cell);
    return !MasterDataManager::Expansion.ContainsKey(id) || source.IsExpanded(id);
}

void BaseFarm::OnEnable() {
    // Kept apart from the other subscriptions because OnDisable ends it and the next OnEnable
    // makes it anew.
    levels = CoreDataService::OnLevelChanged.Subscribe([this](int level) { LevelChanged(level); });
}

void BaseFarm::Update() { productionMgr->Update(); }
void BaseFarm::OnDisable() { levels.End(); }

void BaseFarm::SetIsCameraMove(bool value) {
    isCameraMove = value;
    if (!value && CameraCtrl()) CameraCtrl()->StopGlide();  // it will not hear the press that would stop it
    // Must match the category chosen in CameraController::TouchInit, or the switch would miss the
    // handlers registered there.
    const auto category = IsVisited() ? TouchManager::Category::OTHER_CAMERA : TouchManager::Category::PLAYER_CAMERA;
    if (TouchManager* touches = FarmManager::TouchMgr()) touches->SetEnabled(category, value);
}

Cell BaseFarm::GetTouchGrid(const PointerEvent& event) const {
    return cameraController->GetTouchGrid(event.position, true);
}

}  // namespace Olvo
