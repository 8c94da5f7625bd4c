#include "client/popups/work/AnimalProductionPopup.h"

#include <algorithm>

#include "client/assets/SpriteManager.h"
#include "client/farm/FarmPopups.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/popups/work/AnimalProductionArea.h"
#include "client/popups/work/ShowcaseArea.h"
#include "client/sound/SeType.h"
#include "client/ui/ItemTypes.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/AnimalProductionService.h"

namespace Olvo {

COMPONENT(AnimalProductionPopup, ProductionPopup);

static Fills fillAnimalProduction(FarmPopups::ShowAnimalProductionPopup, MainPopupManager::ShowAnimalProductionPopup);

void AnimalProductionPopup::Init(FacilityDeco& deco) {
    dragItemList->InitAnimal(deco.DecoId(), SpriteManager::GetAnimalItemSprite(deco.DecoId()));
    for (size_t i = 0; i < productionAreas.size(); i++) productionAreas[i]->Init(int(i), deco.DecoId());
    const auto products = MasterDataManager::Item.FindByDecoId(deco.DecoId());
    if (!products.empty()) itemImage->SetSprite(SpriteManager::GetItemSprite(products.front()->id));
    animalItemCollector.emplace(AnimalProductionService::CreateItemCollector(deco.FacilityId()));
    Bind(deco);
    dragItemList->destination = [this] { return HungryAnimalPos(); };
    subscriptions += dragItemList->OnPressed.Subscribe([this] { HideProgress(); });
    subscriptions +=
        dragItemList->OnOver.Subscribe([this](int itemId, const PointerEvent& event) { DragItem(itemId, event); });
}

void AnimalProductionPopup::InitProductionItem() {
    const int bought = BoughtSlots("prod_initial_animal_slot");
    for (const Ref<AnimalProductionArea>& area : productionAreas) {
        area->Show(area->Index < bought, Manager().GetSlotData(FacilityId(), area->Index)->itemId);
        if (area->Index == bought) area->SetExpandButtonAction([this] { ExpandSlot(); });
        else area->SetExpandButtonAction(nullptr);
    }
}

// --- Taken from the showcase ---------------------------------------------------------------

void AnimalProductionPopup::Collected() {
    if (TutorialService::IsProcessing() && CountShowcase() == 0)
        TutorialService::SetProceedFlag(TutorialStep::COLLECT_MILK);
    HideProgress();
}

void AnimalProductionPopup::Added(int index) {
    if (index >= 1) TutorialService::SetProceedFlag(TutorialStep::WAIT_FOR_MILK);
}

static bool IsBusy(const Ref<AnimalProductionArea>& area) { return area->ItemId != 0; }

// --- Fed -----------------------------------------------------------------------------------

static AnimalProductionArea* AreaAt(const PointerEvent& event) {
    return event.hit ? event.hit->GetAbove<AnimalProductionArea>() : nullptr;
}

Vec2 AnimalProductionPopup::HungryAnimalPos() const {
    const auto hungry =
        std::ranges::find_if(productionAreas, [](const auto& area) { return area->IsOpen() && !area->ItemId; });
    return (hungry == productionAreas.end() ? productionAreas.front() : *hungry)->GetNode().WorldPosition();
}

// The same feed goes to each hungry animal that the finger passes.
void AnimalProductionPopup::DragItem(int itemId, const PointerEvent& event) {
    const AnimalProductionArea* area = AreaAt(event);
    if (!area || !area->IsOpen() || area->ItemId) return;
    TakeItem();
    Feed(itemId, *area);
}

void AnimalProductionPopup::Feed(int itemId, const AnimalProductionArea& area) {
    const auto busy = std::ranges::count_if(productionAreas, IsBusy);
    if (CountShowcase() + busy >= Constants::PRODUCTION_ANIMAL_MAX_SLOT_COUNT) {
        dragItemList->EmptyHand();
        Popups::Tell("popup_production_mes_item_over");
        return;
    }
    const Ref<AnimalProductionPopup> self = this;
    Manager().StartAnimalProduction(*facilityDeco, itemId, area.Index, [self] {
        if (!self) return;
        self->InitProductionItem();
        PlaySe(SeType::CROP_PLANT);
        const auto fed = std::ranges::count_if(self->productionAreas, IsBusy);
        if (!TutorialService::IsProcessing() || fed < 2) return;
        TutorialService::SetProceedFlag(TutorialStep::FEED);
        self->dragItemList->EmptyHand();
    });
}

void AnimalProductionPopup::ExpandSlot() {
    const Ref<AnimalProductionPopup> self = this;
    AskToExpand("popup_production_hut_mes_add_slot", ItemType::ItemCoin::Get(), [self] {
        if (!self) return true;
        self->Manager().ExpandAnimalSlot(*self->facilityDeco, [self] {
            if (!self) return;
            self->Manager().InitAnimalFacility(*self->facilityDeco);
            self->InitProductionItem();
        });
        return true;
    });
}

// --- The timer of one animal ---------------------------------------------------------------

void AnimalProductionPopup::Pressed(PointerEvent& event) { isTouchProductionArea = AreaAt(event); }

void AnimalProductionPopup::Released(PointerEvent& event) {
    const AnimalProductionArea* area = AreaAt(event);
    if (!TutorialService::IsProcessing() && isTouchProductionArea && area && area->ItemId) SetProgress(area->Index);
    else HideProgress();
    isTouchProductionArea = false;
}

void AnimalProductionPopup::SetProgress(int index) {
    if (index == selectSlotIndex || index >= int(productionAreas.size())) return;
    const AnimalProductionArea& area = *productionAreas[size_t(index)];
    if (!area.ItemId) return HideProgress();
    ShowShortenButton(index, MasterDataManager::Localize.GetItemName(area.ItemId), [this] { return Shorten(); });
    PlaceProgress(area.GetNode());
    selectSlotIndex = index;
    Update();
}

// It points at its animal and covers neither that nor the showcase: below the back row, above the front row.
void AnimalProductionPopup::PlaceProgress(const Node& pen) {
    Node& timer = progressArea->GetNode();
    const Node& pens = *pen.Parent();
    const float side = pen.Position().y > 0 ? -1 : 1;
    const float reach = (pens.Size().x - timer.Size().x) / 2 + pen.Size().x / 4;
    const Vec2 at{std::clamp(pen.Position().x, -reach, reach),
                  pen.Position().y + side * (pen.Size().y + timer.Size().y) / 2};
    timer.SetWorldPosition(pens.ToWorld(at));
    timerTail->SetScale({1, side});
    timerTail->SetPosition({pen.Position().x - at.x, -side * timer.Size().y / 2});
}

void AnimalProductionPopup::HideProgress() {
    progressArea->GetNode().SetActive(false);
    selectSlotIndex = -1;
}

void AnimalProductionPopup::Update() {
    if (!facilityDeco || selectSlotIndex < 0) return;
    CheckProgress(selectSlotIndex);
    if (!progressArea->GetNode().IsActiveSelf()) selectSlotIndex = -1;
}

bool AnimalProductionPopup::Shorten() {
    if (selectSlotIndex < 0) return false;
    if (!Manager().ShortenAnimalProduction(*facilityDeco, selectSlotIndex)) return false;
    HideProgress();
    return true;
}

}  // namespace Olvo
