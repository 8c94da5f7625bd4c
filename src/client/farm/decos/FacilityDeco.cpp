/*
 * Shows a farm building from its site to the finished house at work. Each frame Update derives a
 * state from the facility record, the device clock and the production manager, and SetBuildState
 * acts only when it differs from the one last shown: Leave clears what belonged to the old state,
 * Enter sets up the new one. Touch answers to that stored state with the progress view, the
 * completion or a production popup. On a visited farm, Enter shows neither the gauge nor the
 * completion icon.
 */
#include "client/farm/decos/FacilityDeco.h"

#include <map>

#include "base/DateTimeUtil.h"
#include "client/assets/SettingsAssets.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/BuildingManager.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmPopups.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/decos/AnimationDeco.h"
#include "client/farm/decos/FacilityItemIconArea.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Outline.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/Constants.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(FacilityDeco, DecoObject);

// --- Made ----------------------------------------------------------------------------------

void FacilityDeco::Awake() {
    DecoObject::Awake();
    buildCompleteIcon = FarmUtil::CreateFarmNode(FarmPrefabName::FACILITY_BUILD_COMPLETE_ICON, infoLocator, false);
    itemIconArea =
        FarmUtil::CreateFarmObj<FacilityItemIconArea>(FarmPrefabName::FACILITY_ITEM_AREA, infoLocator, false);
    // Either one may be null. Both start hidden: the icon waits for the COMPLETED state, the area
    // for its first item.
    for (Node* node : {buildCompleteIcon.Get(), itemIconArea ? &itemIconArea->GetNode() : nullptr}) {
        if (!node) continue;
        node->SetBranchLayer(LayerName::FarmDeco);
        node->SetPosition({0, float(Constants::FARM_FACILITY_INFO_POS_Y)});
        node->SetActive(false);
    }
}

void FacilityDeco::Init(const UserData::TileData& tileData) {
    DecoObject::Init(tileData);
    // Must be known before InitBuildState, because Enter reads it to decide on the gauge and the
    // icon.
    isFriendFarm = baseFarm->IsVisited();
    if (GetFacilityData()->buildCompleted) baseFarm->ProductionMgr().AddFacilityDeco(*this);
    InitBuildState();
}

void FacilityDeco::Placing(const PlacingDeco& placingDeco, Cell gridPos) {
    DecoObject::Placing(placingDeco, gridPos);
    // Without a tile the state stays NONE and Enter does not run, so the idle animation is started
    // by hand.
    SetAnimation("idle");
}

void FacilityDeco::OnDestroy() { DestroyGauge(); }

// --- Building site, house, work ------------------------------------------------------------

void FacilityDeco::InitBuildState() {
    // Raises the locator with the size of the house: GridSize 1 adds nothing, 3 adds one
    // FARM_GRID_HEIGHT. It comes before the state is set, since a gauge made there is placed by
    // this locator.
    infoLocator->SetWorldPosition(GetNode().WorldPosition() +
                                  Vec2{0, float((GridSize - 1) * Constants::FARM_GRID_HEIGHT / 2)});
    SetBuildState(GetCurrentBuildState());
}

FacilityDeco::BuildState FacilityDeco::GetCurrentBuildState() const {
    if (!IsSetParentTile()) return BuildState::NONE;
    const Rec<UserData::FacilityData> data = GetFacilityData();
    if (!data) return BuildState::NONE;
    // The flag in the record outranks the clock. Without it the time decides: with buildEndTime
    // 1000, second 999 is still BUILDING and second 1000 is COMPLETED.
    if (data->buildCompleted)
        return baseFarm->ProductionMgr().IsProduction(*this) ? BuildState::PRODUCTION : BuildState::IDLE;
    return DateTimeUtil::DeviceUnixTime() >= data->buildEndTime ? BuildState::COMPLETED : BuildState::BUILDING;
}

void FacilityDeco::Update() {
    SetBuildState(GetCurrentBuildState());
    // Runs every frame, even when the state is unchanged, so that the gauge keeps to the locator's
    // place.
    PlaceGauge();
}

void FacilityDeco::SetBuildState(BuildState newState) {
    if (newState == buildState) return;
    Leave(buildState);
    Enter(newState);
    // Written last, so buildState still holds the old state while Leave and Enter run.
    buildState = newState;
}

void FacilityDeco::ShowSite(bool on) {
    buildSpriteObj->SetActive(on);
    decoObj->SetActive(!on);
    // The outline on spriteLocator belongs to the finished house, so it is off as long as the site
    // is shown.
    if (Outline* outline = spriteLocator->Get<Outline>()) outline->SetEnabled(!on);
}

void FacilityDeco::Leave(BuildState old) {
    if (old == BuildState::BUILDING) DestroyGauge();
    if (old != BuildState::COMPLETED) return;
    if (buildCompleteIcon) buildCompleteIcon->SetActive(false);
    if (DecoId() == KnownDecos::BAKERY) TutorialService::SetProceedFlag(TutorialStep::FINISH_BAKERY);
}

void FacilityDeco::Enter(BuildState now) {
    ShowSite(now == BuildState::BUILDING || now == BuildState::COMPLETED);
    switch (now) {
        case BuildState::BUILDING:
            // While the tutorial runs, no gauge is made here; TutorialBuildStart makes it instead.
            if (!TutorialService::IsProcessing() && !isFriendFarm) CreateGauge();
            return;
        case BuildState::COMPLETED:
            if (buildCompleteIcon && !isFriendFarm) buildCompleteIcon->SetActive(true);
            if (DecoId() == KnownDecos::BAKERY) TutorialService::SetProceedFlag(TutorialStep::BUILD_BAKERY);
            return;
        case BuildState::IDLE:
            // Init or Finish may have added this house already, so the manager can be handed the
            // same one more than once.
            baseFarm->ProductionMgr().AddFacilityDeco(*this);  // it may have been finished without a tap
            return SetAnimation("idle");
        case BuildState::PRODUCTION: return ProductionStart();
        default: return;
    }
}

// --- Animation -----------------------------------------------------------------------------

AnimationRoot* FacilityDeco::Root() {
    // Looked up on first use and kept; while none is found, each call searches again.
    if (!animationSpriteRoot) animationSpriteRoot = AnimationDeco::FindRoot(*decoObj);
    return animationSpriteRoot;
}

void FacilityDeco::SetAnimation(const std::string& name) {
    AnimationRoot* root = Root();
    if (!root) return;
    // Stored without the side, so that a turn can replay it: "idle" plays as "idle_l" when flipped
    // and as "idle_r" otherwise.
    animName = name;
    root->Play(name + (Flip ? "_l" : "_r"));
}

void FacilityDeco::ObjectFlip() {
    // Toggles instead of following Flip, so it is right only when called once per turn, as SetFlip
    // does. The node is not scaled; the animation has a clip for each side.
    if (Outline* outline = spriteLocator->Get<Outline>()) outline->SetMirrored(!outline->IsMirrored());
    if (!animName.empty()) SetAnimation(animName);
}

Effect* FacilityDeco::CreateEffect() {
    // Finish gets its effect only if Update has not yet moved the state on from COMPLETED.
    return buildState == BuildState::COMPLETED ? DecoObject::CreateEffect() : nullptr;
}

// --- The time it still takes ---------------------------------------------------------------

void FacilityDeco::CreateGauge() {
    const Rec<UserData::FacilityData> data = GetFacilityData();
    if (FarmUi::Instance() && data)
        timeGauge = FarmUi::Instance()->CreateBuildGauge(data->buildStartTime, data->buildEndTime);
    // Placed at once, so the gauge does not wait for the next Update to reach its house.
    PlaceGauge();
}

void FacilityDeco::DestroyGauge() {
    if (timeGauge) timeGauge->GetNode().Destroy();
    timeGauge = nullptr;
}

// Over the site's frame: lower down it would hide the bubble of a house before it.
void FacilityDeco::PlaceGauge() {
    constexpr float FRAME_HEIGHT = 65;
    if (timeGauge)
        FarmUi::Instance()->PlaceBuildGauge(*timeGauge, infoLocator->WorldPosition() + Vec2{0, FRAME_HEIGHT});
}

// The small gauge makes room for the large one, and comes back after it.
void FacilityDeco::ChangeBuildUi() {
    // Works the state out afresh, since the time may have run out after the last Update. While
    // building, each call switches: with a gauge it opens the large view, without one it brings
    // the gauge back.
    if (GetCurrentBuildState() != BuildState::BUILDING) return DestroyGauge();
    if (!timeGauge) return CreateGauge();
    DestroyGauge();
    if (FarmUi* ui = FarmUi::Instance()) ui->CreateProgressUi(BuildingManager::CreateBuildProgressData(*this));
}

// --- Touched -------------------------------------------------------------------------------

FarmTouchObject::Height FacilityDeco::HeightOf(const Outline& outline) const {
    // Whatever hangs below infoLocator, such as the icon or the item balloon, counts as a sign;
    // the house itself is STANDING on every layer.
    return outline.GetNode().IsWithin(infoLocator) ? Height::SIGN : Height::STANDING;
}

void FacilityDeco::Touch() {
    DecoObject::Touch();
    switch (buildState) {
        case BuildState::BUILDING: ChangeBuildUi(); return CreateSelectTile(false);
        case BuildState::COMPLETED:
            // Holds a Ref and not a bare this, because the house may be gone by the time the
            // completion calls back.
            return BuildingManager::Complete(FacilityId(), [deco = Ref<FacilityDeco>(this)] {
                if (deco) deco->Finish();
            });
        case BuildState::IDLE:
        case BuildState::PRODUCTION: return ShowProduction();
        default: return;
    }
}

void FacilityDeco::Finish() {
    // Hides the icon at once, without waiting for a later Update to call Leave.
    if (buildCompleteIcon) buildCompleteIcon->SetActive(false);
    baseFarm->ProductionMgr().AddFacilityDeco(*this);
    CreateEffect();
}

void FacilityDeco::ShowProduction() {
    const bool isFactory = GetDecoData().facilityType == FacilityService::TYPE_RESERVED;
    // TYPE_RESERVED alone takes the factory path; every other type gets the animal popup and the
    // barn's tutorial step.
    if (isFactory) FarmPopups::ShowReservedProductionPopup(*this);
    else FarmPopups::ShowAnimalProductionPopup(*this);
    TutorialService::SetProceedFlag(isFactory ? TutorialStep::OPEN_BAKERY : TutorialStep::OPEN_BARN);
}

void FacilityDeco::TutorialBuildStart() {
    const Master::Facility* facility = MasterDataManager::Facility.FindById(FacilityId());
    if (!facility) return;
    FacilityService::TutorialBuildStart(*facility);
    CreateGauge();
}

// --- What waits to be collected ------------------------------------------------------------

void FacilityDeco::AddCompleteItem(int itemId) {
    if (itemIconArea) itemIconArea->AddItem(itemId, 1);
}

void FacilityDeco::AddCompleteItem(const std::vector<int>& itemIds) {
    if (isFriendFarm || !itemIconArea) return;
    // Counts the ids first, so that each kind is added once: 7, 7, 9 becomes two of 7 and one of
    // 9.
    std::map<int, int> counts;
    for (int id : itemIds) counts[id]++;
    for (const auto& [id, count] : counts) itemIconArea->AddItem(id, count);
}

void FacilityDeco::RemoveCompleteItem(int itemId) {
    if (itemIconArea) itemIconArea->RemoveItem(itemId, 1);
}

}  // namespace Olvo
