/*
 * Lets the exclamation follow whether a followed user has requested help, asked again whenever
 * that changes.
 */
#include "client/hud/SocialPopupButton.h"

#include "client/hud/HudMark.h"
#include "engine/scene/ComponentClass.h"
#include "rules/people/SocialService.h"

namespace Olvo {

COMPONENT(SocialPopupButton, Component);

void SocialPopupButton::Awake() {
    exclamation->Follow(SocialService::IsFollowingUserHelpRequested, SocialService::OnFollowingUserHelpChanged);
}

}  // namespace Olvo
