#pragma once

#include "client/popups/people/VisitingPopup.h"

namespace Olvo {

class Button;
class FollowList;
class FollowerList;
class RecentlyList;
class Toggle;
class UiText;

// Whom the player follows, who follows them and whom they have met lately, each on a page.
class SocialPopup : public VisitingPopup {
public:
    void Start() override;

private:
    Routine InitProfileList();
    void CameBack() override { SetLikesRemainingText(); }
    void SetLikesRemainingText();

    Ref<Button> findUserButton, showPrivateSettingButton, showInviteButton, walkButton;
    Ref<Toggle> recentlyTab;
    Ref<FollowList> followProfileList;
    Ref<FollowerList> followerProfileList;
    Ref<RecentlyList> recentlyProfileList;
    Ref<UiText> likesRemainingText;
    FIELDS(SocialPopup, findUserButton, showPrivateSettingButton, showInviteButton, walkButton, recentlyTab,
           followProfileList, followerProfileList, recentlyProfileList, likesRemainingText)
};

}  // namespace Olvo
