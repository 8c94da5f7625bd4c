/*
 * Fills a reward row: the title joins the present's name and its amount, the points come as
 * finished text, and type and target id pick the icon.
 */
#include "client/popups/events/EventRewardRow.h"

#include "client/assets/SpriteManager.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(EventRewardRow, ScrollContentObj);

void EventRewardRow::SetReward(PresentType type, int targetId, int amount, const std::string& points) {
    const auto& texts = MasterDataManager::Localize;
    titleText->SetText(texts.GetPresentName(type, targetId) + " " + texts.GetText("common_number", amount));
    pointText->SetText(points);
    itemImage->SetSprite(SpriteManager::GetSprite(type, targetId));
}

void EventRewardRow::SetReceived(bool isReceived) {
    // Set both ways, so a row that is filled again loses the marks of its last reward.
    grayImage->SetActive(isReceived);
    stampImage->SetActive(isReceived);
}

}  // namespace Olvo
