// What each step of the first play points at and lets happen. Their table stands at the end.

#include "client/tutorial/TutorialSteps.h"

#include <algorithm>
#include <vector>

#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/farm/overlays/UiCropPlant.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/work/AnimalProductionArea.h"
#include "client/popups/work/AnimalProductionPopup.h"
#include "client/popups/work/ReservedProductionPopup.h"
#include "client/popups/work/ShowcaseArea.h"
#include "client/tutorial/TutorialLayer.h"
#include "client/ui/UiItemIcon.h"
#include "engine/draw/Image.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterRecords.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/FieldService.h"

namespace Olvo {

namespace {

using Spot = TutorialArrow::Spot;
using Points = std::vector<Vec2>;

// For steps whose control carries the arrow itself.
class TutorialUi : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override { return WaitProgress(); }
};

// --- Things of the farm --------------------------------------------------------------------

FarmDecoController& Things() { return FarmManager::PlayerFarm()->DecoContoroller(); }

// The arrow stands above a field's ground, a house's roof, a finished site's sign.
Spot SpotOf(const DecoObject& thing) {
    // The second number is the arrow's distance from the middle. A field at (100, 200) gives (100,
    // 170) with 20; a house there gives (100, 220) with 110, or with 240 once it is COMPLETED.
    const Vec2 at = thing.GetNode().WorldPosition();
    const auto* house = dynamic_cast<const FacilityDeco*>(&thing);
    if (!house) return {at - Vec2{0, 30}, 20};
    const bool hasSign = house->GetCurrentBuildState() == FacilityDeco::BuildState::COMPLETED;
    return {at + Vec2{0, 20}, hasSign ? 240.0f : 110.0f};
}

// From the back to the front.
std::vector<CropDeco*> FieldsThat(bool (CropDeco::*can)() const) {
    // A list of its own, so that erasing and sorting leave the farm's order alone. Fields with the
    // same grid y keep their order: y values 5, 3, 5 become 3, 5, 5.
    std::vector<CropDeco*> fields = Things().GetCropList();
    std::erase_if(fields, [can](const CropDeco* field) { return !(field->*can)(); });
    std::ranges::stable_sort(fields, {}, [](const CropDeco* field) { return field->GridPosition().y; });
    return fields;
}

// Converts from farm to layer coordinates, so that fields can share one path with the icons of the
// popups. Only the middle counts here; the arrow's distance is dropped.
Points PointsOf(const std::vector<CropDeco*>& fields, const TutorialLayer& layer) {
    Points points;
    for (const CropDeco* field : fields) points.push_back(layer.FromFarm(SpotOf(*field).middle));
    return points;
}

// The frame for steps that wait for a tap on one thing. A subclass only names the target, which is
// asked for once, when the step begins.
class TapOnFarm : public CustomTutorialPhaseProcess {
    virtual DecoObject* Target() const = 0;

    Routine PhaseUpdate() override {
        // A Ref, because the thing may be destroyed during the wait; it is tested again before the
        // touch is taken back. Without a target the step returns at once and waits for no signal.
        const Ref<DecoObject> thing = Target();
        if (!thing) co_return;
        // The spot is worked out here, once, and the function returns that copy. The arrow
        // therefore doesn't follow a thing that moves, and needs nothing from one that is gone.
        tutorialLayer->SetArrowPositionFromWorldPos([spot = SpotOf(*thing)] { return spot; });
        thing->TutorialTouchEnable = true;
        co_await WaitProgress();
        if (thing) thing->TutorialTouchEnable = false;
    }
};

// The id is a template parameter, so each such step is a plain alias and the table below can name
// it as a type.
template <int DECO_ID>
class TapHouse : public TapOnFarm {
    DecoObject* Target() const override { return Things().GetFacilityDeco(DECO_ID); }
};

// --- Things of the popups ------------------------------------------------------------------

// A slide from an icon of a list over what `goals` names at the time.
class CarryIcon : public CustomTutorialPhaseProcess {
protected:
    // The path is worked out whenever it is asked for, so goals that are done drop out of it.
    // Three goals give four points, the icon first; with no goals the path is empty rather than
    // the icon alone. `goals` must not refer to anything that ends before the guide does, as it is
    // kept by copy.
    void ShowCarrying(Ref<UiItemIcon> icon, TutorialGuide::Way goals) {
        if (!icon) return;
        const auto way = [icon, goals] {
            Points points = icon ? goals() : Points();
            if (!points.empty()) points.insert(points.begin(), icon->GetNode().WorldPosition());
            return points;
        };
        // The sprite is read once, here, and the icon must have an Image on its own node.
        tutorialLayer->SetFingerMove(way, icon->Get<Image>()->GetSprite());
    }
};

// Looks the popup up anew at each call, so it can be handed over as a path: filled places leave it
// when they are emptied, and a closed popup gives no points.
Points ShowcasePoints() {
    Points points;
    if (const auto* popup = Popups::Find<ProductionPopup>())
        for (const ShowcaseArea* place : popup->GetTutorialShowcaseList())
            if (place->IsSet()) points.push_back(place->GetNode().WorldPosition());
    return points;
}

// Stops the product icon from taking touches, so that no further product can be dragged out.
// Nothing in these steps turns it on again. Without a popup or an icon it does nothing.
void LockProductList() {
    const auto* popup = Popups::Find<ProductionPopup>();
    if (UiItemIcon* icon = popup ? popup->GetTutorialDragIcon() : nullptr) icon->SetRaycastHitEnabled(false);
}

void LeaveHouse() {
    if (auto* popup = Popups::Find<ProductionPopup>()) popup->Close();
}

// --- Wheat ---------------------------------------------------------------------------------

class Tutorial1000 : public TapOnFarm {
    DecoObject* Target() const override {
        // The last in the farm's own list order, which is not sorted by grid position. With no
        // fields the null makes TapOnFarm return at once.
        const std::vector<CropDeco*> fields = Things().GetCropList();
        return fields.empty() ? nullptr : fields.back();
    }
};

class Tutorial1100 : public CarryIcon {
    Routine PhaseUpdate() override {
        // Captures the layer and not the step, so the path doesn't depend on the step's life. With
        // three empty fields it has four points, and after one is sown three.
        const auto emptyFields = [layer = tutorialLayer] { return PointsOf(FieldsThat(&CropDeco::CanPlant), *layer); };
        tutorialLayer->SetGuideMoveEace(Ease::Linear, Ease::OutQuad);
        if (const auto* seeds = FarmUi::Instance()->GetUiObject<UiCropPlant>())
            ShowCarrying(seeds->GetTutorialDragIcon(), emptyFields);
        tutorialLayer->SetArrowPositionFromWorldPos(ShowCropArrow);
        // This is not a coroutine: the setup runs at the call and the routine of WaitProgress is
        // handed on. Nothing can be done here after the signal; a step that needs that must
        // co_await, as Tutorial3400 does.
        return WaitProgress();
    }

    // The next one: the first seed must go into the field that was tapped.
    static std::optional<Spot> ShowCropArrow() {
        // FieldsThat sorts by grid y, so the front one has the smallest y among those still empty.
        // Once all are sown there is no spot.
        const std::vector<CropDeco*> fields = FieldsThat(&CropDeco::CanPlant);
        return fields.empty() ? std::nullopt : std::optional(SpotOf(*fields.front()));
    }
};

class Tutorial1200 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        // Goes over all fields without asking what is planted. The value comes from the row, so it
        // can be changed in the table.
        for (const CropDeco* field : Things().GetCropList())
            FieldService::StartTutorialCrop(field->FacilityId(), float(tutorial->workInt));
        return WaitProgress();
    }
};

class Tutorial1300 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        // A path without an icon or sprite. FieldsThat gives y 1, 2, 3 and the reversal makes the
        // finger go 3, 2, 1; harvested fields drop out as they stop passing CanHarvest.
        tutorialLayer->SetFingerMove([layer = tutorialLayer] {
            Points points = PointsOf(FieldsThat(&CropDeco::CanHarvest), *layer);
            std::ranges::reverse(points);
            return points;
        });
        return WaitProgress();
    }
};

// --- Milk ----------------------------------------------------------------------------------

using Tutorial2000 = TapHouse<KnownDecos::COW_BARN>;

class Tutorial2100 : public CarryIcon {
    Routine PhaseUpdate() override {
        if (const auto* barn = Popups::Find<AnimalProductionPopup>()) ShowCarrying(barn->GetTutorialDragIcon(), Hungry);
        return WaitProgress();
    }

    // A pen counts while it is open and has no item, so each feeding shortens the path. The popup
    // is looked up at each call because it may have been closed since.
    static Points Hungry() {
        Points points;
        if (const auto* barn = Popups::Find<AnimalProductionPopup>())
            for (const AnimalProductionArea* pen : barn->GetTutorialSlotList())
                if (pen->IsOpen() && !pen->ItemId) points.push_back(pen->GetNode().WorldPosition());
        return points;
    }
};

class Tutorial2200 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        // The production is started on the barn itself, so it runs even if the popup is not open.
        if (const DecoObject* barn = Things().GetFacilityDeco(KnownDecos::COW_BARN))
            AnimalProductionService::TutorialCreateStart(barn->FacilityId(), float(tutorial->workInt));
        if (auto* popup = Popups::Find<AnimalProductionPopup>()) popup->SetTutorialProgress();
        LockProductList();
        // Not taken back here: TutorialRunner::Start switches the blocker off after the phase has
        // ended.
        tutorialLayer->SetBlockerActive(true);
        return WaitProgress();
    }
};

class Tutorial2300 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        tutorialLayer->SetFingerMove(ShowcasePoints);
        return WaitProgress();
    }
};

class Tutorial2400 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        // Closes the popup before waiting, whereas Tutorial3600 closes it only after its signal.
        LeaveHouse();
        return WaitProgress();
    }
};

// --- Bread ---------------------------------------------------------------------------------

class Tutorial3100 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        // The lookup gives a general DecoObject, and the cast turns both a missing bakery and one
        // of another type into null. The step then starts no building but still waits.
        if (auto* bakery = dynamic_cast<FacilityDeco*>(Things().GetFacilityDeco(KnownDecos::BAKERY)))
            bakery->TutorialBuildStart();
        return WaitProgress();
    }
};

using Tutorial3200 = TapHouse<KnownDecos::BAKERY>;
using Tutorial3300 = TapHouse<KnownDecos::BAKERY>;

class Tutorial3400 : public CarryIcon {
    Routine PhaseUpdate() override {
        const Ref<ReservedProductionPopup> bakery = Popups::Find<ReservedProductionPopup>();
        // Holds the popup by Ref, because the guide may ask for the path after it has closed; the
        // path is then empty. Otherwise the oven is the single goal, so the slide has two points.
        const auto oven = [bakery] { return bakery ? Points{bakery->GetProductionAreaPos()} : Points(); };
        if (bakery) ShowCarrying(bakery->GetTutorialDragIcon(), oven);
        co_await WaitProgress();
        // Only after the signal, since the icon has to stay draggable until the bread is ordered.
        LockProductList();
    }
};

class Tutorial3600 : public CustomTutorialPhaseProcess {
    Routine PhaseUpdate() override {
        tutorialLayer->SetArrowPositionFromScreenPos([] {
            // Only the first filled place gets the arrow, at a distance of 40. When none is left
            // there is no spot.
            const Points breads = ShowcasePoints();
            return breads.empty() ? std::nullopt : std::optional(Spot{breads.front(), 40});
        });
        co_await WaitProgress();
        LeaveHouse();
    }
};

// --- All of them ---------------------------------------------------------------------------

template <class Step>
std::unique_ptr<CustomTutorialPhaseProcess> NewStep() {
    return std::make_unique<Step>();
}

// `create` is a plain function pointer, so the table can be constexpr and a step is built only on
// demand.
struct StepKind {
    TutorialStep id;
    std::unique_ptr<CustomTutorialPhaseProcess> (*create)();
    const char* hint;
};

// One lookup for both Create and HintOf, so a step's behaviour and its text can't drift apart. A
// step with nothing special still needs a row if it is to have a hint.
const StepKind& KindOf(TutorialStep step) {
    using enum TutorialStep;
    // Static like the table, because a reference is returned. It serves ids without a row, NONE
    // among them: they wait as TutorialUi and have no hint, which is why Create never returns
    // null.
    static constexpr StepKind OTHER{NONE, NewStep<TutorialUi>, nullptr};
    static constexpr StepKind KINDS[] = {
        {TAP_FIELD, NewStep<Tutorial1000>, "tutorial_tap_field"},
        {SOW, NewStep<Tutorial1100>, "tutorial_sow"},
        {GROW, NewStep<Tutorial1200>, "tutorial_grow"},
        {HARVEST, NewStep<Tutorial1300>, "tutorial_harvest"},
        {OPEN_BARN, NewStep<Tutorial2000>, "tutorial_open_barn"},
        {FEED, NewStep<Tutorial2100>, "tutorial_feed"},
        {WAIT_FOR_MILK, NewStep<Tutorial2200>, "tutorial_wait_for_milk"},
        {COLLECT_MILK, NewStep<Tutorial2300>, "tutorial_collect_milk"},
        {LEVEL_UP, NewStep<Tutorial2400>, nullptr},
        {PLACE_BAKERY, NewStep<TutorialUi>, "tutorial_place_bakery"},
        {BUILD_BAKERY, NewStep<Tutorial3100>, "tutorial_build_bakery"},
        {FINISH_BAKERY, NewStep<Tutorial3200>, "tutorial_finish_bakery"},
        {OPEN_BAKERY, NewStep<Tutorial3300>, "tutorial_open_bakery"},
        {ORDER_BREAD, NewStep<Tutorial3400>, "tutorial_order_bread"},
        {SHORTEN, NewStep<TutorialUi>, "tutorial_shorten"},
        {COLLECT_BREAD, NewStep<Tutorial3600>, "tutorial_collect_bread"},
        {OPEN_QUESTS, NewStep<TutorialUi>, "tutorial_open_quests"},
        {PICK_ORDER, NewStep<TutorialUi>, "tutorial_pick_order"},
        {FILL_ORDER, NewStep<TutorialUi>, "tutorial_fill_order"},
        {REOPEN_QUESTS, NewStep<TutorialUi>, "tutorial_reopen_quests"},
        {TAKE_QUEST_REWARD, NewStep<TutorialUi>, nullptr},
        {CLOSE_QUESTS, NewStep<TutorialUi>, "tutorial_close_quests"},
        {PLACE_DECORATION, NewStep<TutorialUi>, "tutorial_place_decoration"},
    };
    const StepKind* found = std::ranges::find(KINDS, step, &StepKind::id);
    return found == std::end(KINDS) ? OTHER : *found;
}

}  // namespace

// Makes a new step at each call, owned by the caller, so nothing carries over from an earlier one.
std::unique_ptr<CustomTutorialPhaseProcess> TutorialSteps::Create(TutorialStep step) { return KindOf(step).create(); }
const char* TutorialSteps::HintOf(TutorialStep step) { return KindOf(step).hint; }

}  // namespace Olvo
