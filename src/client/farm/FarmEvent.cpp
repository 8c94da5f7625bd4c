/*
 * Turns pointer events on a farm into harvests, touches and decoration moves, with one handler
 * class for each way a mode treats the finger. Create picks the handler, which works on the
 * controller's SelectObject and MoveDeco and asks the controller for a change of mode. From normal
 * mode a drag that began with a harvest leads to the sweep, and a long tap to the move; in edit
 * mode a plain tap is enough. Camera movement is switched on the shared BaseFarm, so a setting
 * outlives the handler that made it.
 */
#include "client/farm/FarmEvent.h"

#include "base/Log.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/CameraController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/TouchManager.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/farm/overlays/UiDecoLongTap.h"
#include "client/sound/SeType.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

using FarmEventMode = FarmDecoController::FarmEventMode;

FarmDecoController& FarmEvent::Controller() const { return baseFarm->DecoContoroller(); }

// The base version only logs the cell; overrides call it first to keep that log in their modes.
void FarmEvent::OnPointerClick(PointerEvent& event) {
    if (Log::IsEnabled()) Log::Plain("TouchGrid:", ToText(baseFarm->GetTouchGrid(event)));
}

static bool IsUiOpen() { return FarmUi::Instance() && FarmUi::Instance()->GetUiObject(); }

// The first play waits to see all fields ripe.
static bool IsBeforeFirstHarvest() {
    return TutorialService::IsProcessing() && TutorialService::GetCustomSpecifiedId() != TutorialStep::HARVEST;
}

static bool CloseUi() {
    if (!IsUiOpen()) return false;
    FarmUi::Instance()->CloseUi(false);
    return true;
}

namespace {

// --- Taps, the harvest, and the long tap that lifts a decoration ---------------------------

class FarmNormalEvent : public FarmEvent {
public:
    explicit FarmNormalEvent(BaseFarm& farm) : FarmEvent(farm) { farm.SetIsCameraMove(true); }

    void OnPointerDown(PointerEvent&) override {
        isDrag = isHarvest = false;
        isEnabled = true;
        if (!IsUiOpen()) baseFarm->SetIsCameraMove(true);
        auto* crop = dynamic_cast<CropDeco*>(Controller().SelectObject.Get());
        isOnRipeField = crop && crop->CanHarvest() && !IsBeforeFirstHarvest();
        if (!isOnRipeField) return;
        // Harvest can fail on a ripe field. The press still doesn't pan then, but a drag starts no
        // sweep and a tap goes on to Touch.
        isHarvest = crop->Harvest();
        baseFarm->SetIsCameraMove(false);
    }

    void OnBeginDrag(PointerEvent&) override {
        isDrag = true;
        if (!TutorialService::IsProcessing()) CloseUi();
        if (isOnRipeField) baseFarm->SetIsCameraMove(false);  // what was closed has let it go
        if (isHarvest) Controller().SetMode(FarmEventMode::CROP_HARVEST);
    }

    void OnPointerClick(PointerEvent& event) override {
        FarmEvent::OnPointerClick(event);
        // A handler made in the middle of a press, as when a sweep ends, never saw that press, so
        // the click that follows it is dropped.
        if (!isEnabled || isDrag || isHarvest) return;
        // Open UI closes even when the tap lands on an object, and that object is still touched.
        // The cancel sound is kept for taps that only closed something.
        const bool closed = !TutorialService::IsProcessing() && CloseUi();
        FarmTouchObject* selected = Controller().SelectObject;
        if (selected && selected == Controller().GetTouchObject(event.position)) {
            if (!TutorialService::IsProcessing() || selected->TutorialTouchEnable) selected->Touch();
            return;
        }
        if (closed) PlaySe(SeType::COMMON_CANCEL);
    }

    void OnLongTapStart(PointerEvent& event) override {
        if (isHarvest || IsUiOpen() || TutorialService::IsProcessing()) return;
        if (!dynamic_cast<DecoObject*>(Controller().SelectObject.Get())) return;
        isLongTap = true;
        if (!FarmUi::Instance()) return;
        if (UiDecoLongTap* gauge = FarmUi::Instance()->CreateLongTapUi(event.position)) gauge->SetValue(0);
    }

    void OnLongTapUpdate(PointerEvent&) override {
        if (!isLongTap || !FarmUi::Instance()) return;
        // Other UI may have taken the gauge's place, so it is looked up by type at each update.
        if (auto* gauge = FarmUi::Instance()->GetUiObject<UiDecoLongTap>())
            gauge->SetValue(FarmManager::TouchMgr()->GetLongTapValue());
    }

    void OnLongTapEnd(PointerEvent&) override {
        auto* deco = dynamic_cast<DecoObject*>(Controller().SelectObject.Get());
        if (!isLongTap || !deco) return;
        isLongTap = false;
        // StartDecoMove isn't told which decoration to move, so MoveDeco has to be set first; the
        // constructor of FarmMoveEvent relies on it too.
        Controller().MoveDeco = deco;
        Controller().StartDecoMove(false, nullptr);
    }

    void OnLongTapCancel(PointerEvent&) override {
        isLongTap = false;
        if (FarmUi::Instance() && FarmUi::Instance()->GetUiObject<UiDecoLongTap>())
            FarmUi::Instance()->DestroyUiObject();
    }

private:
    bool isLongTap = false, isHarvest = false;
    bool isEnabled = false;      // the press reached this mode too
    bool isOnRipeField = false;  // this press doesn't pan
};

// --- A finger that sweeps over ripe fields -------------------------------------------------

class FarmHarvestEvent : public FarmEvent {
public:
    using FarmEvent::FarmEvent;

    void OnDrag(PointerEvent& event) override {
        auto* crop = dynamic_cast<CropDeco*>(Controller().GetSweptObject(event.position));
        // Unripe fields and other objects are passed over, and a successful harvest keeps the
        // sweep going. Only a ripe field whose Harvest fails ends it early.
        if (!crop || !crop->CanHarvest() || crop->Harvest()) return;
        // The farm is held in a local because the mode change may destroy this handler. The camera
        // is stopped after the change, since the constructor of FarmNormalEvent lets it move while
        // the finger is still down.
        const Ref<BaseFarm> farm = baseFarm;
        Controller().SetMode(FarmEventMode::NORMAL);
        farm->SetIsCameraMove(false);
    }

    void OnPointerUp(PointerEvent&) override { Controller().SetMode(FarmEventMode::NORMAL); }
};

// --- A decoration in the hand --------------------------------------------------------------

class FarmMoveEvent : public FarmEvent {
public:
    // After a long tap the finger is already down and its press went to the earlier handler, so
    // the offset is taken here from the first pointer.
    explicit FarmMoveEvent(BaseFarm& farm) : FarmEvent(farm) {
        const TouchManager* touches = FarmManager::TouchMgr();
        if (touches && touches->GetTouchCount() > 0) SetBaseGrid(*touches->GetPointerEventDataList()[0]);
    }

    void OnPointerDown(PointerEvent& event) override {
        isDrag = false;
        baseFarm->SetIsCameraMove(true);
        if (IsHeld()) SetBaseGrid(event);
    }

    void OnPointerUpdate(PointerEvent& event) override {
        if (IsHeld()) Move(baseFarm->GetTouchGrid(event) + baseMoveGrid);
    }

    void OnBeginDrag(PointerEvent&) override {
        isDrag = true;
        if (!IsHeld()) return;
        baseFarm->SetIsCameraMove(false);
        baseFarm->CameraCtrl()->SetIsCameraScroll(true);
    }

    void OnPointerClick(PointerEvent& event) override {
        FarmEvent::OnPointerClick(event);
        if (Controller().SelectObject || isDrag || !Controller().MoveDeco) return;
        // Centres the decoration on the tapped cell. Size 3 tapped at 20 20 starts at 19 19 and
        // covers 19 to 21 each way; size 4 starts at 18 18 and covers 18 to 21.
        const int half = Controller().MoveDeco->GetGridSize() / 2;
        Move(baseFarm->GetTouchGrid(event) - Cell{half, half});
    }

    void OnPointerUp(PointerEvent& event) override {
        OnPointerUpdate(event);  // where the finger got to since the last frame
        // Cleared only after the last move, which still needs the offset; without it the
        // decoration would jump so that its first cell lay under the finger.
        baseMoveGrid = {};
        baseFarm->CameraCtrl()->SetIsCameraScroll(false);
    }

private:
    bool IsHeld() const {
        const DecoObject* deco = Controller().MoveDeco;
        return deco && Controller().SelectObject.Get() == deco;
    }

    // Keeps the decoration from jumping to the finger. With it at 10 12 and the finger on 11 13
    // the offset is -1 -1, so moving the finger to 15 13 puts the decoration at 14 12.
    void SetBaseGrid(PointerEvent& event) {
        if (DecoObject* deco = Controller().MoveDeco)
            baseMoveGrid = deco->GetTempGridPos() - baseFarm->GetTouchGrid(event);
    }

    // Drags and taps both end here, so the tutorial check holds the decoration still for either.
    void Move(Cell cell) {
        if (!TutorialService::IsProcessing()) Controller().MoveDeco->SetTempGridPos(cell);
    }

    Cell baseMoveGrid;
};

// --- Where one tap lifts a decoration ------------------------------------------------------

class EditFarmEvent : public FarmEvent {
public:
    explicit EditFarmEvent(BaseFarm& farm) : FarmEvent(farm) { farm.SetIsCameraMove(true); }

    void OnPointerDown(PointerEvent&) override {
        isDrag = false;
        baseFarm->SetIsCameraMove(true);
    }

    // The lift waits for the release, so a drag that starts on a decoration can still pan. Press
    // and release must meet the same decoration.
    void OnPointerUp(PointerEvent& event) override {
        auto* deco = dynamic_cast<DecoObject*>(Controller().SelectObject.Get());
        if (isDrag || !deco || Controller().GetTouchObject(event.position) != deco) return;
        Controller().MoveDeco = deco;
        Controller().StartDecoMove(false, nullptr);
        deco->PlayTouchAnimation();
    }
};

// --- Visits --------------------------------------------------------------------------------

class ShowOtherFarmEvent : public FarmEvent {
public:
    explicit ShowOtherFarmEvent(BaseFarm& farm) : FarmEvent(farm) { farm.SetIsCameraMove(true); }

    void OnPointerDown(PointerEvent&) override {
        isDrag = false;
        baseFarm->SetIsCameraMove(true);
    }

    void OnPointerUp(PointerEvent& event) override {
        FarmTouchObject* selected = Controller().SelectObject;
        if (isDrag || !selected || !selected->AnswersVisitors() ||
            Controller().GetTouchObject(event.position) != selected)
            return;
        if (!TutorialService::IsProcessing() || selected->TutorialTouchEnable) selected->Touch();
    }
};

}  // namespace

// NORMAL has no case and falls to the default. The harvest handler leaves the camera setting
// alone, so the stop made by the press on a ripe field lasts through the sweep.
std::shared_ptr<FarmEvent> FarmEvent::Create(FarmEventMode mode, BaseFarm& farm) {
    switch (mode) {
        case FarmEventMode::CROP_HARVEST: return std::make_shared<FarmHarvestEvent>(farm);
        case FarmEventMode::DECO_MOVE: return std::make_shared<FarmMoveEvent>(farm);
        case FarmEventMode::EDIT_FARM: return std::make_shared<EditFarmEvent>(farm);
        case FarmEventMode::SHOW_OTHER_FARM: return std::make_shared<ShowOtherFarmEvent>(farm);
        default: return std::make_shared<FarmNormalEvent>(farm);
    }
}

}  // namespace Olvo
