#include "client/ui/ChangeFarmBlocker.h"

#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "rules/people/SocialService.h"

namespace Olvo {

COMPONENT(ChangeFarmBlocker, Component);

void ChangeFarmBlocker::Init(int targetId) {
    waiting.Stop();
    if (targetId != 0) waiting = StartRoutine(WaitForName(targetId));
}

Routine ChangeFarmBlocker::WaitForName(int targetId) {
    while (SocialService::CurrentProfile()->userId != targetId) co_await NextFrame();
    const SocialService::Profile host = SocialService::CurrentProfile();
    if (host->isPrivate) SetFarmName(Text::OfKey("social_private_farm_name"), "");
    else SetFarmName(host->name, host->nameLang);
}

void ChangeFarmBlocker::SetFarmName(const std::string& farmName, const std::string& farmLang) {
    farmNameText->SetLanguage(farmLang);
    farmNameText->SetText(farmName);
    textLayout->SetActive(true);
}

}  // namespace Olvo
