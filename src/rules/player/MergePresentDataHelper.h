#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "rules/records/Amounts.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// Which of many presents can be taken in one go, and what they come to. It grants nothing and tells the player nothing.
class MergePresentDataHelper {
public:
    explicit MergePresentDataHelper(bool noLimitSpecialItem) : noLimitSpecialItem(noLimitSpecialItem) {}

    // What is accepted counts against those that are offered after it.
    bool CanReceive(PresentType presentType, int presentCode, int presentCount);
    bool CanReceiveItem(int itemId, int count);

    std::vector<PresentData> CreatePresentDataList() const;  // with the caps applied, and without the box
    bool IsChangeXp() const { return isChangeXp; }           // some collectable turns into experience

private:
    using Counts = std::vector<std::pair<int, int>>;  // by id, in the order of their coming

    void AddCollectable(Counts& list, int id, bool isOwned, int xpInstead);

    bool isChangeXp = false;
    int freeJewelCount = 0, paidJewelCount = 0, coinCount = 0, xp = 0;
    int warehouseItemCount = 0;
    Counts itemList, decoList, profileIconList, recipeList, nicknameList, costumeList;
    bool includesBox = false;
    bool noLimitSpecialItem;  // special items come in although the warehouse is full
};

}  // namespace Olvo
