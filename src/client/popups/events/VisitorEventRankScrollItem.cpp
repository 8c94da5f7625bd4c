/*
 * Fills one row of a visitor event ranking from its record and leads to that player's farm.
 * ChangeContent stores the user id, and the button set up in Awake hands it to the popup around
 * the row.
 */
#include "client/popups/events/VisitorEventRankScrollItem.h"

#include "base/Format.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/people/VisitingPopup.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(VisitorEventRankScrollItem, ScrollContentObj);

void VisitorEventRankScrollItem::Awake() {
    // The id is read at the press, so after another ChangeContent the same handler leads to the
    // new player. The row has to sit below a VisitingPopup.
    showFarmButton->OnClick([this] { GetNode().GetAbove<VisitingPopup>()->Visit(userId); });
}

void VisitorEventRankScrollItem::ChangeContent(ScrollContent& content) {
    const auto& status = *static_cast<VisitorEventRankScrollItemData&>(content).visitorEventStatus;
    userId = status.userId;
    SetRank(status.rank);
    pointText->SetText(Format("{0:#,0}", status.point));
    profileIcon->SetSprite(SpriteManager::GetIconSprite(status.icon));
    // The name's language comes from the record and is set before the text.
    nameText->SetLanguage(status.nameLang);
    nameText->SetText(status.name);
    nicknameText->SetText(MasterDataManager::Localize.GetNickname(status.nickname));

    const bool isOwn = userId == LocalSaveDataService::GetUserId();
    Get<Image>()->SetSprite(isOwn ? playerBackgroundSprite : backgroundSprite);
    // The player's own row shows neither the button nor the private text; another row shows
    // exactly one of them.
    showFarmButton->GetNode().SetActive(!isOwn && !status.isFarmPrivate);
    privateText->SetActive(!isOwn && status.isFarmPrivate);
}

void VisitorEventRankScrollItem::SetRank(int rank) {
    // Ranks 1 to 3 show a picture, 0 shows a dash, and 4 shows the rank text.
    const bool hasMedal = rank >= 1 && rank <= 3;
    rankImage->GetNode().SetActive(hasMedal);
    rankText->GetNode().SetActive(!hasMedal);
    if (hasMedal) rankImage->SetSprite(SpriteManager::GetVisitorEventRankSprite(rank));
    else if (rank == 0) rankText->SetText("-");
    else rankText->SetTextFromKey("visitor_event_popup_sys_rank", rank);
}

}  // namespace Olvo
