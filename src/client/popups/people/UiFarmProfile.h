#pragma once

#include "client/farm/overlays/FarmProfileUi.h"
#include "rules/people/SocialService.h"

namespace Olvo {

class Button;
class Image;
class ProfileFace;
class UiEventHistoryArea;
class UiLikeButton;
class UiText;
class UiUserIdText;

// What lies over a visited farm: whose it is, follow and like, the farms to the left and right, and the way home.
// Over a recommended one there is only the way home, over the player's own nothing to press but this.
class UiFarmProfile : public FarmProfileUi {
public:
    using FarmProfileUi::Init;
    void Init(ProfileType newType) override;
    void Close() override;
    bool OnBackKeyDown() override;

private:
    void ShowOwner();
    void ShowArrows();
    void ShowFollowState();
    void ShowWhyItIsEmpty();
    void Follow();
    void TurnedPrivate(const char* messageKey);
    static Routine ChangeFarm(SocialService::Profile next);
    void GoHome();

    Ref<Button> btnFollow, btnUnfollow, btnRight, btnLeft, backButton;
    Ref<UiLikeButton> btnLiked;
    Ref<ProfileFace> face;
    Ref<UiUserIdText> txtUserId;
    Ref<UiText> txtMessage;
    Ref<Image> messageIcon;
    Ref<UiEventHistoryArea> eventHistoryInfo;
    Ref<Node> ownerParts, privateFace, message;
    const Sprite* privateSprite = nullptr;
    ProfileType type = ProfileType::OtherFarm;
    SocialService::Profile profile;
    FIELDS(UiFarmProfile, btnFollow, btnUnfollow, btnRight, btnLeft, backButton, btnLiked, face, txtUserId, txtMessage,
           messageIcon, eventHistoryInfo, ownerParts, privateFace, message, privateSprite)
};

}  // namespace Olvo
