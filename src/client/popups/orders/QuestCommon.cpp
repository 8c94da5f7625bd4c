/*
 * Fills in what quests have in common: texts, a picture, and the rewards. SetData takes all of it
 * from the quest record and keeps the plain XP reward, from which the shown number is worked out.
 * When an XP boost ends, that number alone is computed again.
 */
#include "client/popups/orders/QuestCommon.h"

#include "base/Clock.h"
#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/BaseQuestService.h"
#include "rules/player/CoreDataService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

COMPONENT(QuestCommon, Component);

void QuestCommon::Awake() {
    subscriptions += SpecialItemService::OnEndSpecialItem.Subscribe([this](int itemId) {
        // The shown XP may include the boost, so it has to be worked out anew once the boost is
        // over.
        if (itemId == KnownItems::XP_BOOST) SetXpText();
    });
}

void QuestCommon::SetData(const BaseQuestService& service) {
    const Master::Quest* master = service.GetMaster();
    // Without a record the display stays as it was.
    if (!master) return;
    GetNode().SetActive(true);
    nameText->SetText(service.GetQuestName());
    noteText->SetText(MasterDataManager::Localize.GetQuestNote(master->id));
    goalImage->SetSprite(FindPicture(service));
    rewardPointText->SetText(std::to_string(master->rewardPoint));
    SetReward(*master);
    // Kept without bonuses, so that each new calculation starts from the plain value. It must be
    // set before SetXpText reads it.
    rewardXp = master->rewardXp;
    xpImage->SetActive(rewardXp > 0);
    xpText->GetNode().SetActive(rewardXp > 0);
    SetXpText();
}

const Sprite* QuestCommon::FindPicture(const BaseQuestService& service) const {
    // An item asked for comes first, then the first picture listed for the type of quest, and last
    // a general icon.
    if (service.GetItemId() > 0) return SpriteManager::GetItemSprite(service.GetItemId());
    for (const TypePicture& each : typePictures)
        if (each.type == service.GetMaster()->type) return each.picture;
    return Sprites::Find("icon_quest");
}

void QuestCommon::SetReward(const Master::Quest& master) {
    const auto show = [this](const Sprite* picture, const std::string& words) {
        rewardItemImage->SetSprite(picture);
        rewardItemText->SetText(words);
    };
    // There is room for one reward, chosen in the order coins, jewels, box: a quest with 100 coins
    // and 5 jewels shows only the 100 coins. With none of them, picture and text are emptied, so
    // nothing stays from the quest before.
    if (master.rewardCoin > 0) show(Sprites::Find("coin"), std::to_string(master.rewardCoin));
    else if (master.rewardJewel > 0) show(Sprites::Find("jewel"), std::to_string(master.rewardJewel));
    else if (master.rewardBoxId <= 0) show(nullptr, "");
    else
        show(SpriteManager::GetBoxSprite(master.rewardBoxId),
             MasterDataManager::Localize.GetBoxName(master.rewardBoxId));
}

void QuestCommon::SetXpText() {
    // Worked out for the present moment, so the same quest can show different numbers at different
    // times.
    const int xp = CoreDataService::CalcAddXp(rewardXp, Clock::DeviceNow(), CoreDataService::AddXPType::NONE, 0);
    xpText->SetText(std::to_string(xp));
}

}  // namespace Olvo
