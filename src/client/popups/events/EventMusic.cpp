/*
 * Switches the background music to the event track for as long as a popup lives, and to the main
 * track when it is destroyed.
 */
#include "client/popups/events/EventMusic.h"

#include "client/popups/kit/UiPopupBase.h"
#include "client/sound/SoundManager.h"

namespace Olvo {

static void PlayForEvent(BgmType music) {
    if (SoundManager* sound = SoundManager::Instance()) sound->PlayBGM(music);
}

void EventMusic::PlayUntilClosed(UiPopupBase& popup) {
    PlayForEvent(BgmType::EVENT);
    popup.OnDestroying.Always([](UiPopupBase&) { Stop(); });
}

void EventMusic::Stop() { PlayForEvent(BgmType::MAIN); }

}  // namespace Olvo
