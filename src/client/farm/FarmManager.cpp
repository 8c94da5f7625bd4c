#include "client/farm/FarmManager.h"

#include "client/app/TouchManager.h"
#include "client/farm/CameraController.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/master/MasterDataManager.h"
#include "client/farm/FarmSource.h"

namespace Olvo {

COMPONENT(FarmManager, Component);

// --- Which farm is shown -------------------------------------------------------------------

bool FarmManager::IsFriendFarm() { return Instance() && Instance()->isFriendFarm; }
PlayerFarm* FarmManager::PlayerFarm() { return Instance() ? Instance()->playerFarm.Get() : nullptr; }
OtherFarm* FarmManager::OtherFarm() { return Instance() ? Instance()->otherFarm.Get() : nullptr; }
TouchManager* FarmManager::TouchMgr() { return Instance() ? Instance()->touchManager.Get() : nullptr; }
Camera* FarmManager::FarmCamera() { return Instance() ? Instance()->farmCamera.Get() : nullptr; }

BaseFarm* FarmManager::GetFarm() {
    if (IsFriendFarm()) return OtherFarm();
    return PlayerFarm();
}

Camera* FarmManager::CameraOf(const BaseFarm& farm) {
    const Node* node = farm.GetNode().FindBelow(Constants::FARM_CAMERA_TAG);
    return node ? node->Get<Camera>() : nullptr;
}

bool FarmManager::IsExpanded(int expansionId) { return FarmSource::IsExpanded(expansionId); }

bool FarmManager::IsExpandedGrid(Cell cell) {
    const int id = FarmUtil::GetExpansionId(cell);
    return !MasterDataManager::Expansion.ContainsKey(id) || IsExpanded(id);
}

// --- Start ---------------------------------------------------------------------------------

void FarmManager::Awake() {
    SetEnabled(false);
    touchManager = Get<TouchManager>();
    touchManager->Init();
    StartRoutine(Build());
}

Routine FarmManager::Build() {
    co_await NextFrame();
    co_await playerFarm->Init();
    farmCamera = CameraOf(*playerFarm);
    touchManager->SetEnabled(TouchManager::Category::PLAYER_FARM, true);
    SetEnabled(true);
    if (OnInitialized) OnInitialized();
}

void FarmManager::OnPointer(PointerKind, PointerEvent& event) {
    if (BaseFarm* farm = GetFarm()) farm->CameraCtrl()->OnWheel(event);
}

}  // namespace Olvo
