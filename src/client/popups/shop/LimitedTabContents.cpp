/*
 * Fills the tabs of limited goods and loot boxes and keeps their new-marks. Each tab's Awake gives
 * the shared CommonLimitedTabContent a handler and a function that makes its cards. The shared
 * part calls that function again whenever the list service reports an update, and marks the offers
 * as seen when the page is looked at.
 */
#include "client/popups/shop/LimitedTabContents.h"

#include <algorithm>

#include "client/popups/shop/LimitedShopButton.h"
#include "client/popups/shop/LootboxLimitedShopButton.h"
#include "client/popups/shop/ShopButton.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(CommonLimitedTabContent, Component);
COMPONENT(LimitedTabContent, Component);
COMPONENT(LootBoxTabContent, Component);
COMPONENT(LimitedTabNewArrival, Component);

void CommonLimitedTabContent::Init(LimitedShopListService::NewShopHandler& handler, AddShopButtons addShopButtons) {
    newShopHandler = &handler;
    addShopButtonsAction = std::move(addShopButtons);
    subscriptions += LimitedShopListService::OnDataUpdated.Subscribe([this] { OnListUpdated(); });
    // The event reports later updates only, so the first filling is done by hand.
    OnListUpdated();
}

void CommonLimitedTabContent::OnEnable() {
    // The page can be enabled before Init has set the handler.
    if (newShopHandler) newShopHandler->CheckIfNotSeen();
}

void CommonLimitedTabContent::OnListUpdated() {
    ShopButton::ClearShelf(*limitedScrollContent);
    // The callback goes to each card, which calls it when its offer ends, so the empty text can
    // appear without a new list.
    addShopButtonsAction(*limitedScrollContent, [this] { UpdateEmptyText(); });
    UpdateEmptyText();
    // A list that arrives while the page is hidden stays new until OnEnable.
    if (GetNode().IsActive()) newShopHandler->CheckIfNotSeen();
}

void CommonLimitedTabContent::UpdateEmptyText() {
    // Destroyed cards can still be among the children and must not count. With no children at all,
    // all_of is true and the text shows.
    emptyText->SetActive(std::ranges::all_of(limitedScrollContent->Children(), &Node::IsDestroyed));
}

void LimitedTabContent::Awake() {
    const auto addShopButtons = [this](Node& parent, const std::function<void()>& onButtonDestroy) {
        for (const auto& service : LimitedShopListService::GetLimitedShopServices())
            if (auto* button = CopyAs<LimitedShopButton>(limitedShopButtonPrefab, &parent))
                button->Init(service, onButtonDestroy);
    };
    Get<CommonLimitedTabContent>()->Init(LimitedShopListService::newShopHandler, addShopButtons);
}

void LootBoxTabContent::Awake() {
    const auto addShopButtons = [this](Node& parent, const std::function<void()>& onButtonDestroy) {
        for (const auto& service : LimitedShopListService::GetLootBoxLimitedShopServices())
            if (auto* button = CopyAs<LootboxLimitedShopButton>(lootboxLimitedShopButtonPrefab, &parent))
                button->Init(service, onButtonDestroy);
    };
    Get<CommonLimitedTabContent>()->Init(LimitedShopListService::newLootboxHandler, addShopButtons);
}

void LimitedTabNewArrival::Awake() {
    auto& handler = isLootBox ? LimitedShopListService::newLootboxHandler : LimitedShopListService::newShopHandler;
    subscriptions += handler.OnNewArrivalChanged.Subscribe([this](bool hasNew) { GetNode().SetActive(hasNew); });
    // The event tells of changes, so the present state has to be read once here.
    GetNode().SetActive(handler.HasNewArrival());
}

}  // namespace Olvo
