#include "client/ui/ChangeFarmBlocker.h"

#include "client/ui/UiHooks.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ChangeFarmBlocker, Component);

void ChangeFarmBlocker::Init(int targetId) {
    waiting.Stop();
    if (targetId != 0) waiting = StartRoutine(WaitForName(targetId));
}

Routine ChangeFarmBlocker::WaitForName(int targetId) {
    std::string name, nameLang;
    while (!UiHooks::FindFarmName(targetId, name, nameLang)) co_await NextFrame();
    SetFarmName(name, nameLang);
}

void ChangeFarmBlocker::SetFarmName(const std::string& farmName, const std::string& farmLang) {
    farmNameText->SetLanguage(farmLang);
    farmNameText->SetText(farmName);
    textLayout->SetActive(true);
}

}  // namespace Olvo
