#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/shop/LimitedShopListService.h"

namespace Olvo {

// What the pages of limited goods and of loot boxes share: their list follows the service, and looking at it takes
// the new-mark away.
class CommonLimitedTabContent : public Component {
public:
    using AddShopButtons = std::function<void(Node& parent, const std::function<void()>& onButtonDestroy)>;

    void Init(LimitedShopListService::NewShopHandler& handler, AddShopButtons addShopButtons);

    void OnEnable() override;

private:
    void OnListUpdated();
    void UpdateEmptyText();

    Ref<Node> emptyText, limitedScrollContent;
    LimitedShopListService::NewShopHandler* newShopHandler = nullptr;
    AddShopButtons addShopButtonsAction;
    FIELDS(CommonLimitedTabContent, emptyText, limitedScrollContent)
};

class LimitedTabContent : public Component {
public:
    void Awake() override;

private:
    const Template* limitedShopButtonPrefab = nullptr;
    FIELDS(LimitedTabContent, limitedShopButtonPrefab)
};

class LootBoxTabContent : public Component {
public:
    void Awake() override;

private:
    const Template* lootboxLimitedShopButtonPrefab = nullptr;
    FIELDS(LootBoxTabContent, lootboxLimitedShopButtonPrefab)
};

// The new-mark on the tab of such a page.
class LimitedTabNewArrival : public Component {
public:
    void Awake() override;

private:
    bool isLootBox = false;
    FIELDS(LimitedTabNewArrival, isLootBox)
};

}  // namespace Olvo
