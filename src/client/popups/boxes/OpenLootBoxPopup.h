#pragma once

#include <cstdint>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

namespace UserData {
struct LootBoxItem;
}
class OpenAnimation;

// The opening of a bought loot box: a costume, or pieces of one recipe. Its last tap grants them.
class OpenLootBoxPopup : public UiPopupBase {
public:
    void Init(const UserData::LootBoxItem& lootBoxItem, int64_t receivedAt);

private:
    void InitCostume(OpenAnimation& opening, const UserData::LootBoxItem& lootBoxItem);
    void InitRecipe(OpenAnimation& opening, const UserData::LootBoxItem& lootBoxItem, int64_t receivedAt);
};

}  // namespace Olvo
