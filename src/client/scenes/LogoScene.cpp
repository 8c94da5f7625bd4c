/*
 * Shows the logo for waitTime, waits for a measured screen, adds 3 seconds if the title id is
 * still missing, and then loads the title regardless.
 */
#include "client/scenes/LogoScene.h"

#include "base/ScreenUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "rules/login/TitleIdLoadService.h"

namespace Olvo {

COMPONENT(LogoScene, Component);

void LogoScene::Start() { StartRoutine(Run()); }

Routine LogoScene::Run() {
    co_await Seconds(waitTime);
    while (!ScreenUtil::IsMeasured()) co_await NextFrame();
    if (!TitleIdLoadService::IsLoaded()) co_await Seconds(WAIT_CONNECT_TIME);
    Scenes::Load("TitleScene");
}

}  // namespace Olvo
