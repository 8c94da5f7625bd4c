#include "client/popups/shop/DailyTabContent.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/popups/shop/ShopButton.h"
#include "client/popups/shop/ShopLockedSlot.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/shop/DailyShopListService.h"

namespace Olvo {

COMPONENT(DailyTabContent, Component);

void DailyTabContent::Awake() {
    subscriptions += DailyShopListService::OnLoaded.Subscribe([this] { RemoveAndAddItemButtons(); });
    AddItemButtons();
}

void DailyTabContent::AddItemButtons() {
    for (const auto& service : DailyShopListService::GetDailyShopServices()) {
        if (service->IsSlotLocked()) {
            if (auto* slot = CopyAs<ShopLockedSlot>(shopLockedSlotPrefab, dailyScrollContent))
                slot->Init(service->GetSlotUnlockLv());
            continue;
        }
        const Template* card = service->IsPickup() ? pickupShopButtonPrefab : shopButtonPrefab;
        if (auto* button = CopyAs<ShopButton>(card, dailyScrollContent)) button->Init(service);
    }
    UpdateRemainingTime(DailyShopListService::GetEndTime() - Clock::DeviceNow());
}

void DailyTabContent::RemoveAndAddItemButtons() {
    ShopButton::ClearShelf(*dailyScrollContent);
    AddItemButtons();
}

void DailyTabContent::Update() {
    DailyShopListService::RequestGetIfNeeds();
    const int64_t endTime = DailyShopListService::GetEndTime();
    if (endTime == 0) return SetAreasActive(false);
    const int64_t remaining = endTime - Clock::DeviceNow();
    if (remaining <= 0) {
        SetAreasActive(false);
        RemoveAndAddItemButtons();
        hiddenTime = RESTOCK_SECONDS;
        return;
    }
    if (hiddenTime > 0) hiddenTime -= Clock::DeltaTime();
    if (hiddenTime > 0) return;
    UpdateRemainingTime(remaining);
    SetAreasActive(true);
}

void DailyTabContent::UpdateRemainingTime(int64_t remainingMilliSec) {
    dailyTextTime->SetTimeAmount(float(std::max<int64_t>(remainingMilliSec / 1000, 0)));
}

void DailyTabContent::SetAreasActive(bool active) {
    dailyTextTimeArea->SetActive(active);
    dailyScrollContent->SetActive(active);
}

}  // namespace Olvo
