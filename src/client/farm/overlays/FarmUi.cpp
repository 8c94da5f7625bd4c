/*
 * Keeps one overlay at a time over the farm, and makes each kind from its template. A Create
 * function copies the template below this node and puts the copy into the single slot, which
 * closes and destroys the one before; then it initialises the copy and, for some kinds, holds the
 * camera and changes the mode. DestroyUiObject is the way back: it empties the slot, lets the
 * camera go and returns to NORMAL. Gauges and messages hang below the same node but bypass the
 * slot, so they live on beside an overlay.
 */
#include "client/farm/overlays/FarmUi.h"

#include <algorithm>

#include "client/assets/SettingsAssets.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/overlays/UiCropPlant.h"
#include "client/farm/overlays/UiDecoLongTap.h"
#include "client/farm/overlays/UiDecoMove.h"
#include "client/farm/overlays/UiEditFarm.h"
#include "client/farm/overlays/UiFarmMessage.h"
#include "client/farm/overlays/UiFarmProgress.h"
#include "client/sound/SeType.h"
#include "client/ui/UiHooks.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScreenPoint.h"

namespace Olvo {

COMPONENT(FarmUi, Component);

// The layer is looked up at each call, so the hook does nothing while there is no FarmUi.
static Fills fillEditFarm(UiHooks::CreateEditFarmUi, [] {
    if (FarmUi* ui = FarmUi::Instance()) ui->CreateEditFarmUi();
});

static void LetCameraMove(bool on) {
    if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->SetIsCameraMove(on);
}

// As large as the screen.
void FarmUi::Awake() {
    GetNode().SetAnchors({0, 0}, {1, 1});
    GetNode().SetSizeDelta({});
}

// --- One at a time -------------------------------------------------------------------------

void FarmUi::ChangeUiObject(FarmUiObject* uiObject) {
    // Without this, setting the current overlay again would destroy it and then keep it in the
    // slot.
    if (uiObject == currentUiObject) return;
    if (FarmUiObject* old = currentUiObject) {
        // Close runs while the old one still has its node and is still what GetUiObject returns.
        // Replacing an overlay touches neither camera nor mode: that is left to the callers.
        old->Close();
        old->GetNode().Destroy();
    }
    currentUiObject = uiObject;
}

// Also works with an empty slot. The mode comes last, so whoever hears ModeChanged finds the slot
// empty and the camera free.
void FarmUi::DestroyUiObject() {
    ChangeUiObject(nullptr);
    LetCameraMove(true);
    ChangeMode(FarmUiMode::NORMAL);
}

void FarmUi::CloseUi(bool playSe) {
    DestroyUiObject();
    if (playSe) PlaySe(SeType::COMMON_CANCEL);
}

void FarmUi::ChangeMode(FarmUiMode mode) {
    if (mode == farmUiMode) return;
    // Stored before it is raised, so a listener that asks for the same mode again returns at the
    // check above.
    farmUiMode = mode;
    ModeChanged.Raise(mode);
}

// With an empty slot the answer is false: the key did nothing here.
bool FarmUi::OnBackKeyDown() { return currentUiObject && currentUiObject->OnBackKeyDown(); }

// --- Made ----------------------------------------------------------------------------------

template <class T>
T* FarmUi::Create(const Template* source) {
    // A failed copy leaves the open overlay alone. Otherwise the old one's Close is through before
    // the caller runs the new one's Init.
    T* made = CopyAs<T>(source, &GetNode());
    if (made) ChangeUiObject(made);
    return made;
}

UiDecoMove* FarmUi::CreateDecoMoveUi(DecoObject& moveDeco, bool isNew, const PlacingDeco* placingDeco) {
    UiDecoMove* made = Create<UiDecoMove>(Template::Find("DecoMoveUi"));
    if (made) made->Init(moveDeco, placingDeco);
    // The camera stays held until DestroyUiObject.
    LetCameraMove(false);
    ChangeMode(isNew ? FarmUiMode::DECO_CREATE : FarmUiMode::DECO_MOVE);
    return made;
}

// Leaves camera and mode as they are, like the long tap below.
UiFarmProgress* FarmUi::CreateProgressUi(const FarmProgressData& data) {
    UiFarmProgress* made = Create<UiFarmProgress>(FarmPrefabs::GetPrefab(FarmPrefabName::PROGRESS));
    if (made) made->Init(data);
    return made;
}

UiCropPlant* FarmUi::CreateCropPlantUi(CropDeco& cropDeco) {
    UiCropPlant* made = Create<UiCropPlant>(FarmPrefabs::GetPrefab(FarmPrefabName::CROP_PLANT));
    if (made) made->Init(cropDeco);
    LetCameraMove(false);
    ChangeMode(FarmUiMode::CROP_PLANT);
    return made;
}

UiEditFarm* FarmUi::CreateEditFarmUi() {
    UiEditFarm* made = Create<UiEditFarm>(FarmPrefabs::GetPrefab(FarmPrefabName::EDIT_FARM));
    if (made) made->Init();
    ChangeMode(FarmUiMode::FARM_EDIT);
    return made;
}

UiDecoLongTap* FarmUi::CreateLongTapUi(Vec2 screenPoint) {
    UiDecoLongTap* made = Create<UiDecoLongTap>(FarmPrefabs::GetPrefab(FarmPrefabName::LONG_TAP_UI));
    // The copy is a child of this node, so the screen point is turned into this node's own
    // coordinates.
    if (made) made->GetNode().SetOffset(ScreenPoint::ToLocal(GetNode(), screenPoint));
    return made;
}

void FarmUi::CreateProfileUi(FarmProfileUi::ProfileType type) {
    if (auto* made = Create<FarmProfileUi>(FarmPrefabs::GetPrefab(FarmPrefabName::PROFILE_UI))) made->Init(type);
    // Closing the overlay does not bring the gauges back; that takes a call with true.
    UpdateTimeGaugesActive(false);
    ChangeMode(FarmUiMode::PROFILE);
}

UiTimeGauge* FarmUi::CreateBuildGauge(int64_t startTime, int64_t endTime) {
    UiTimeGauge* gauge = CopyAs<UiTimeGauge>(UiPrefabs::GetPrefab(UiPrefabName::TIME_GAUGE), &GetNode());
    if (!gauge) return nullptr;
    gauge->Init(startTime, endTime);
    return gauge;
}

// From afar it shrinks with the house, as long as it can be read.
void FarmUi::PlaceBuildGauge(UiTimeGauge& gauge, Vec2 farmPoint) {
    constexpr float LARGE = 0.75f, SMALL = 0.55f;
    const auto onScreen = [this](Vec2 point) { return FarmUtil::WorldPointToLocalPointInRectangle(GetNode(), point); };
    const Vec2 at = onScreen(farmPoint);
    // Measures the zoom with two points 100 apart on the farm. If they are 60 apart here, the
    // scale is 0.6; 40 would give 0.4 and is raised to 0.55, 120 would give 1.2 and is cut to
    // 0.75.
    const float zoom = (onScreen(farmPoint + Vec2{100, 0}) - at).x / 100;
    gauge.GetNode().SetOffset(at);
    gauge.GetNode().SetScale(std::clamp(zoom, SMALL, LARGE));
}

// PlaceBuildGauge sets only offset and scale, so placing a hidden gauge does not show it.
void FarmUi::UpdateTimeGaugesActive(bool active) {
    for (UiTimeGauge* gauge : GetNode().AllBelow<UiTimeGauge>(active)) gauge->GetNode().SetActive(active);
}

// Not kept anywhere: the message destroys itself when it has faded, and several may be seen at
// once.
void FarmUi::ShowMessage(const std::string& text, Vec2 farmPosition) {
    UiFarmMessage* message = CopyAs<UiFarmMessage>(FarmPrefabs::GetPrefab(FarmPrefabName::FARM_MESSAGE), &GetNode());
    if (message) message->Init(text, farmPosition);
}

}  // namespace Olvo
