#include "client/popups/work/ReservedProductionPopup.h"

#include <algorithm>

#include "client/farm/FarmPopups.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/popups/work/ReservedAreas.h"
#include "client/sound/SeType.h"
#include "client/ui/ItemTypes.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/ReservedProductionService.h"

namespace Olvo {

COMPONENT(ReservedProductionPopup, ProductionPopup);

static Fills fillReservedProduction(FarmPopups::ShowReservedProductionPopup,
                                    MainPopupManager::ShowReservedProductionPopup);

constexpr const char* INITIAL_SLOTS = "prod_initial_reserved_slot";

void ReservedProductionPopup::Init(FacilityDeco& deco) {
    dragItemList->Init(deco.DecoId());
    reservedItemCollector.emplace(ReservedProductionService::CreateItemCollector(deco.DecoId(), deco.FacilityId()));
    Bind(deco);
    ListenToList();
}

Vec2 ReservedProductionPopup::GetProductionAreaPos() const { return productionArea->GetOvenPos(); }

// The first slot is being made, the others wait.
void ReservedProductionPopup::InitProductionItem() {
    productionArea->SetItem(Manager().GetSlotData(FacilityId(), 0)->itemId);
    const int waiting = BoughtSlots(INITIAL_SLOTS) - 1;
    for (int i = 0; i < int(reservedAreas.size()); i++) {
        reservedAreas[size_t(i)]->Show(i < waiting, Manager().GetSlotData(FacilityId(), i + 1)->itemId);
        if (i == waiting) reservedAreas[size_t(i)]->SetExpandButtonAction([this] { ExpandSlot(); });
        else reservedAreas[size_t(i)]->SetExpandButtonAction(nullptr);
    }
    SetProgress();
}

// --- Taken from the showcase ---------------------------------------------------------------

bool ReservedProductionPopup::Take(int index, OptionalPosition position) {
    return reservedItemCollector->Add(index, position);
}
void ReservedProductionPopup::Collected() { TutorialService::SetProceedFlag(TutorialStep::COLLECT_BREAD); }

// --- Ordered -------------------------------------------------------------------------------

static bool IsOverWorktable(const PointerEvent& event) {
    return event.hit && event.hit->GetAbove<ReservedProductionArea>();
}

void ReservedProductionPopup::ListenToList() {
    using Glow = ReservedProductionArea::Glow;
    dragItemList->destination = [this] { return GetProductionAreaPos(); };
    subscriptions += dragItemList->OnOver.Subscribe([this](int, const PointerEvent& event) {
        productionArea->SetGlow(IsOverWorktable(event) ? Glow::BRIGHT : Glow::FAINT);
    });
    subscriptions += dragItemList->OnHandEmptied.Subscribe([this] { productionArea->SetGlow(Glow::NONE); });
    subscriptions += dragItemList->OnDropped.Subscribe([this](int itemId, const PointerEvent& event) {
        if (!IsOverWorktable(event)) return;
        TakeItem();
        Order(itemId);
    });
}

void ReservedProductionPopup::Order(int itemId) {
    const int queued =
        int(std::ranges::count_if(reservedAreas, &ReservedArea::IsSet)) + (productionArea->GetItemId() ? 1 : 0);
    const bool isQueueFull = queued >= BoughtSlots(INITIAL_SLOTS);
    if (isQueueFull || CountShowcase() + queued >= Constants::PRODUCTION_RESERVED_MAX_SLOT_COUNT) {
        Popups::Tell(isQueueFull ? "popup_production_mes_slot_over" : "popup_production_mes_item_over");
        return;
    }
    const Ref<ReservedProductionPopup> self = this;
    Manager().StartReservedProduction(*facilityDeco, itemId, [self] {
        if (!self) return;
        self->InitProductionItem();
        PlaySe(SeType::CROP_PLANT);
        TutorialService::SetProceedFlag(TutorialStep::ORDER_BREAD);
    });
}

void ReservedProductionPopup::ExpandSlot() {
    const Ref<ReservedProductionPopup> self = this;
    AskToExpand("popup_production_mes_add_slot", ItemType::ItemJewel::Get(), [self] {
        if (!self) return true;
        return self->Manager().ExpandReservedSlot(*self->facilityDeco, [self] {
            if (!self) return;
            self->Manager().InitReservedFacility(*self->facilityDeco);
            self->InitProductionItem();
        });
    });
}

// --- The timer -----------------------------------------------------------------------------

void ReservedProductionPopup::SetProgress() {
    const int itemId = productionArea->GetItemId();
    if (!itemId) return progressArea->GetNode().SetActive(false);
    const std::string name = MasterDataManager::Localize.GetItemName(itemId);
    ShowShortenButton(0, MasterDataManager::Localize.GetText("popup_production_sys_create_item", name),
                      [this] { return Shorten(); });
    if (TutorialService::IsProcessing()) {  // its true time stays on show, but it must be shortened
        progressArea->UpdateDisable();
        Manager().GetSlotData(FacilityId(), 0)->endTime = NEVER;
    }
    Update();
}

void ReservedProductionPopup::Update() {
    if (facilityDeco && progressArea->GetNode().IsActiveSelf()) CheckProgress(0);
}

bool ReservedProductionPopup::Shorten() { return Manager().ShortenReservedProduction(*facilityDeco); }

}  // namespace Olvo
