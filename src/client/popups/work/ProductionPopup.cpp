#include "client/popups/work/ProductionPopup.h"

#include <algorithm>

#include "client/assets/SettingsAssets.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/FarmManager.h"
#include "client/farm/ProductionManager.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiPopup.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/popups/work/AnimalProductionPopup.h"
#include "client/popups/work/ReservedProductionPopup.h"
#include "client/popups/work/ShowcaseArea.h"
#include "client/sound/SeType.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiText.h"
#include "client/ui/UiUtil.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(ProductionPopup, UiPopupBase);

constexpr float TOO_SHORT = 5000;  // ms: not worth a jewel

// A room shows a real house. Where there is no farm it stays bare.
template <class Room>
static void ShowSampleRoom(int facilityType) {
    if (const BaseFarm* farm = FarmManager::GetFarm())
        for (FacilityDeco* house : farm->GetNode().AllBelow<FacilityDeco>())
            if (house->GetDecoData().facilityType == facilityType) return void(Popups::Show<Room>(*house));
    Popups::Show<Room>();
}
POPUP_SAMPLE(AnimalProductionPopup) { ShowSampleRoom<AnimalProductionPopup>(FacilityService::TYPE_ANIMAL); }
POPUP_SAMPLE(ReservedProductionPopup) { ShowSampleRoom<ReservedProductionPopup>(FacilityService::TYPE_RESERVED); }

// --- Life ----------------------------------------------------------------------------------

void ProductionPopup::Awake() {
    baseFarm = FarmManager::GetFarm();
    if (UiPopup* frame = GetPopup()) frame->disableClose = TutorialService::IsProcessing();
    progressArea->GetNode().SetActive(false);
    if (!baseFarm) return;
    // The server must hear of what was taken before it hears of the level that this has brought.
    if (PopupManager* stack = Popups::Stack()) {
        subscriptions += stack->OnPopupShown.Subscribe([this](UiPopupBase&) {
            if (facilityDeco) TakeItem();
        });
    }
    subscriptions +=
        Manager().OnCompletedProduction.Subscribe([this](FacilityDeco& deco, const std::vector<int>& items) {
            if (&deco != facilityDeco) return;
            for (const int itemId : items) AddShowcaseItem(itemId);
            InitProductionItem();
        });
}

void ProductionPopup::OnDestroy() {
    UiPopupBase::OnDestroy();
    subscriptions.End();
    if (facilityDeco) TakeItem();
}

ProductionManager& ProductionPopup::Manager() const { return baseFarm->ProductionMgr(); }
int ProductionPopup::FacilityId() const { return facilityDeco->FacilityId(); }

int ProductionPopup::BoughtSlots(const char* initialSetting) const {
    return MasterDataManager::Setting.GetIntValue(initialSetting) +
           FacilityService::GetFacility(FacilityId())->slotExpansionCount;
}

void ProductionPopup::Bind(FacilityDeco& deco) {
    facilityDeco = &deco;
    titleText->SetText(MasterDataManager::Localize.GetDecoName(deco.DecoId()));
    if (const Color* color = ProductionTitleColorSettings::GetTextColor(deco.DecoId())) titleText->SetColor(*color);
    if (const Sprite* picture = SpriteManager::GetProductionBackgroundSprite(deco.DecoId()))
        background->SetSprite(picture);
    InitProductionItem();
    for (const int itemId : Manager().GetProductionData(FacilityId()).showcaseItems) AddShowcaseItem(itemId);
}

// --- The showcase --------------------------------------------------------------------------

UiItemIcon* ProductionPopup::GetTutorialDragIcon() const { return dragItemList->GetTutorialDragIcon(); }
int ProductionPopup::CountShowcase() const { return int(std::ranges::count_if(showcases, &ShowcaseArea::IsSet)); }

// Products that are taken but not yet given up by the house still count.
void ProductionPopup::AddShowcaseItem(int itemId) {
    int last = -1;
    ShowcaseArea* free = nullptr;
    for (const Ref<ShowcaseArea>& area : showcases) {
        last = std::max(last, area->Index);
        if (!free && !area->IsSet()) free = area;
    }
    for (const int index : Taken()) last = std::max(last, index);
    if (free) free->SetItem(itemId, last + 1);
    Added(last + 1);
}

void ProductionPopup::TouchShowcaseItem(const PointerEvent& event) {
    auto* area = event.hit && UiUtil::GetTouchUi<UiItemIcon>(event) ? event.hit->GetAbove<ShowcaseArea>() : nullptr;
    if (!area || !area->IsSet()) return;
    const Vec2 at = area->GetNode().WorldPosition();
    const int itemId = area->GetItemId();
    if (!Take(area->Index, ScreenPosition{at.x, at.y})) return;
    facilityDeco->RemoveCompleteItem(itemId);
    area->DestroyIcon();
    PlaySe(SeType::CROP_HARVEST);
    Collected();
}

void ProductionPopup::TakeItem() {
    if (TakeAll().empty()) return;
    std::vector<Ref<ShowcaseArea>> areas = showcases;
    std::erase_if(areas, [](const Ref<ShowcaseArea>& area) { return !area->IsSet(); });
    std::ranges::sort(areas, {}, &ShowcaseArea::Index);
    for (size_t i = 0; i < areas.size(); i++) areas[i]->Index = int(i);
    Manager().InitReservedFacility(*facilityDeco);
}

// --- A finger that did not begin on the list -----------------------------------------------

bool ProductionPopup::HandlesPointer(PointerKind kind) const {
    return kind != PointerKind::Wheel && kind != PointerKind::BeforeDrag;
}

void ProductionPopup::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain() || !facilityDeco) return;
    switch (kind) {
        case PointerKind::Down: Pressed(event); return TouchShowcaseItem(event);
        case PointerKind::Drag: return TouchShowcaseItem(event);
        case PointerKind::Up: TakeItem(); return Released(event);
        case PointerKind::EndDrag: return TakeItem();  // of a finger that came down on a button
        default: return;
    }
}

// --- Questions and timers ------------------------------------------------------------------

void ProductionPopup::AskToExpand(const char* key, const ItemPtr& currency, std::function<bool()> onOk) {
    const int bought = FacilityService::GetFacility(FacilityId())->slotExpansionCount;
    const std::optional<int> price = MasterDataManager::Facility.GetPriceSlot(FacilityId(), bought);
    if (!price) return;
    const std::string text = MasterDataManager::Localize.GetText(key);
    const std::string button = MasterDataManager::Localize.GetText("popup_production_button_add_slot");
    MainPopupManager::CreateTextItemCountPopup(text, button, currency, *price, std::move(onOk));
}

void ProductionPopup::ShowShortenButton(int slot, const std::string& title, std::function<bool()> onShorten) {
    const Rec<UserData::FacilitySlotData> data = Manager().GetSlotData(FacilityId(), slot);
    TimeShortenPopup::ShortenData shorten;
    shorten.startTime = data->startTime;
    shorten.unlockTime = data->endTime;
    shorten.OnJewelShortenExecuted = std::move(onShorten);
    progressArea->GetNode().SetActive(true);
    progressArea->SetTitleText(title);
    progressArea->Init(shorten, nullptr);
}

void ProductionPopup::CheckProgress(int slot) {
    float progress = 0, timeLeft = 0;
    Manager().GetProgressAndTimeLeft(FacilityId(), slot, progress, timeLeft);
    if (progress >= 1) progressArea->GetNode().SetActive(false);
    else if (timeLeft <= TOO_SHORT) progressArea->HideShortenButton();
}

}  // namespace Olvo
