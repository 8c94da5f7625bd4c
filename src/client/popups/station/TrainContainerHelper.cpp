/*
 * Fills a container's badge from the slot's helper data and status.
 */
#include "client/popups/station/TrainContainerHelper.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/station/TrainItemServiceBase.h"

namespace Olvo {

COMPONENT(TrainContainerHelper, Component);

void TrainContainerHelper::Show(const TrainItemServiceBase& service) {
    // The name is shown in the helper's language, which may differ from the player's.
    helperNameText->SetLanguage(service.HelperLang());
    helperNameText->SetText(service.HelperName());
    helperIcon->SetSprite(SpriteManager::GetIconSprite(service.HelperProfileIconId()));
    // Every status but HELP_REWARD_SENT gets the plain check, so callers should show this only for
    // helped slots.
    const bool isThanked = service.GetStatus() == TrainItemStatus::HELP_REWARD_SENT;
    helperCheckImage->SetSprite(isThanked ? helpedRewardSendCheckSprite : helpedCheckSprite);
}

}  // namespace Olvo
