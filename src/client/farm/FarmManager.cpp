/*
 * Runs the farm world: it builds the player's farm at start, and puts a visited farm in front of
 * it and takes it away again. isFriendFarm decides which farm GetFarm returns and which one gets
 * touches, so it has to be right before SwitchTouches runs. Visit is a routine spread over several
 * frames; whoever replaces or ends a visit stops it first.
 */
#include "client/farm/FarmManager.h"

#include "client/farm/CameraController.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmSource.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/TouchManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/ui/BlockLayer.h"
#include "engine/assets/PageTexture.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/people/SocialWaits.h"
#include "rules/player/CoreDataService.h"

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

// --- Start ---------------------------------------------------------------------------------

void FarmManager::Awake() {
    // Stays disabled until Build has finished the player's farm.
    SetEnabled(false);
    touchManager = Get<TouchManager>();
    touchManager->Init();
    StartRoutine(Build());
}

Routine FarmManager::Build() {
    co_await NextFrame();
    co_await playerFarm->Init(FarmSource());
    farmCamera = CameraOf(*playerFarm);
    // Waits at least one frame before asking, then until no page texture is loading, so touches
    // and OnInitialized come after the pictures.
    do co_await NextFrame();
    while (PageTexture::IsAnyLoading());
    touchManager->SetEnabled(TouchManager::Category::PLAYER_FARM, true);
    SetEnabled(true);
    if (OnInitialized) OnInitialized();
}

// --- Visits --------------------------------------------------------------------------------

using Category = TouchManager::Category;

// Who is shown takes the touches.
void FarmManager::SwitchTouches() {
    touchManager->SetEnabled(Category::PLAYER_CAMERA, !isFriendFarm);
    touchManager->SetEnabled(Category::PLAYER_FARM, !isFriendFarm);
    touchManager->SetEnabled(Category::OTHER_CAMERA, isFriendFarm);
    touchManager->SetEnabled(Category::OTHER_FARM, isFriendFarm);
    GetNode().SetLayer(isFriendFarm ? LayerName::OtherFarm : LayerName::Farm);
    playerFarm->CameraCtrl()->SetCameraEnabled(!isFriendFarm);
}

Routine FarmManager::LoadFarm(int targetId, Rec<UserData::SocialShowProfile> profile) {
    if (targetId == 0) co_return;
    // This waiter is a local of the routine, so it lives until the wait on its address is over.
    const WaitForLoadOtherFarmData loading(targetId, profile);
    co_await WaitFor(&loading);
}

void FarmManager::ShowOtherFarm() {
    // An earlier visit may still be building; left running, it would work on the same otherFarm as
    // the new one.
    visiting.Stop();
    visiting = StartRoutine(Visit());
}

Routine FarmManager::Visit() {
    const Rec<UserData::SocialFarmData> loaded = SocialService::CurrentFarmData();
    // Must come before isFriendFarm is set, because removing an earlier visited farm clears that
    // flag.
    DestroyOtherFarm();
    BlockLayer::ActiveFarmChangeBlocker(SocialService::CurrentProfile()->userId);
    OnShowOtherFarm.Raise();
    isFriendFarm = true;
    otherFarm = FarmUtil::CreateFarmObj<Olvo::OtherFarm>(FarmPrefabName::OTHER_FARM, &GetNode(), false);
    otherFarm->TakeOwnLayers();
    SwitchTouches();
    co_await NextFrame();
    // Without loaded data Init is skipped and the farm stays as it was created.
    if (loaded) {
        const RoutineHandle building = otherFarm->StartRoutine(otherFarm->Init(FarmSource(loaded)));
        co_await WaitFor(&building);
        // The first call came before Init, so the layers are taken again for what Init has built.
        otherFarm->TakeOwnLayers();
    }
    // Until here FarmCamera still gives the player's camera, even though IsFriendFarm is already
    // true.
    farmCamera = CameraOf(*otherFarm);
    if (FarmUi* ui = FarmUi::Instance()) {
        using Type = FarmProfileUi::ProfileType;
        ui->CreateProfileUi(SocialService::CurrentProfile() ? Type::OtherFarm : Type::RecommendFarm);
    }
    BlockLayer::HideFarmChangeBlocker();
}

void FarmManager::DestroyOtherFarm() {
    if (!otherFarm) return;
    // The categories go before the node they belong to is destroyed.
    touchManager->RemoveCategories({Category::OTHER_CAMERA, Category::OTHER_FARM});
    otherFarm->GetNode().Destroy();
    otherFarm = nullptr;
    isFriendFarm = false;
    farmCamera = CameraOf(*playerFarm);
}

void FarmManager::BackMyFarm() {
    const Rec<UserData::CoreData>& core = CoreDataService::GetEntity();
    BlockLayer::ActiveChangeFarmBlocker(core->name, core->nameLang);
    // A visit still waiting would otherwise wake up and use otherFarm after it was set to null.
    visiting.Stop();
    DestroyOtherFarm();
    SocialService::ForgetVisit();
    // Relies on DestroyOtherFarm having cleared isFriendFarm; this gives touches and camera back
    // to the player's farm.
    SwitchTouches();
    OnCloseOtherFarm.Raise();
    if (FarmUi* ui = FarmUi::Instance()) ui->UpdateTimeGaugesActive(true);
    BlockLayer::HideFarmChangeBlocker();
}

void FarmManager::OnPointer(PointerKind, PointerEvent& event) {
    if (BaseFarm* farm = GetFarm()) farm->CameraCtrl()->OnWheel(event);
}

}  // namespace Olvo
