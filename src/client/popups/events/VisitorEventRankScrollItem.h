/*
 * Declares the row of a visitor event ranking and the data it is filled from, which pass from the
 * scroll list to ChangeContent.
 */
#pragma once

#include "base/Fields.h"
#include "client/ui/ScrollContent.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class Button;
class Image;
class UiText;

struct VisitorEventRankScrollItemData : ScrollContent {
    // Has to be set before the row is filled, since ChangeContent reads through it unchecked.
    Rec<UserData::SocialVisitorEventStatus> visitorEventStatus;
};

// A farm in a ranking, with the way to it.
class VisitorEventRankScrollItem : public ScrollContentObj {
public:
    void Awake() override;

private:
    void ChangeContent(ScrollContent& content) override;
    void SetRank(int rank);

    Ref<Image> rankImage, profileIcon;
    Ref<UiText> rankText, pointText, nameText, nicknameText;
    Ref<Button> showFarmButton;
    Ref<Node> privateText;
    // The second one marks the player's own row.
    const Sprite *backgroundSprite = nullptr, *playerBackgroundSprite = nullptr;
    // Stays 0 until the first content arrives, and then belongs to the record shown last.
    int userId = 0;
    FIELDS(VisitorEventRankScrollItem, rankImage, profileIcon, rankText, pointText, nameText, nicknameText,
           showFarmButton, privateText, backgroundSprite, playerBackgroundSprite)
};

}  // namespace Olvo
