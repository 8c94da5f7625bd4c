/*
 * Loads the pictures of the current request event and opens its popup from the button. Reload runs
 * at Awake and after each sync, and replaces the loader; Update shows the place while that loader
 * is active. A click hands the loader to OpenPopup, which plays the introductory talk first if the
 * event is unlocked and unread.
 */
#include "client/hud/ShowRequestEventButton.h"

#include "base/Clock.h"
#include "client/popups/events/EventMusic.h"
#include "client/popups/events/RequestEventTexturesLoader.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/talk/WaitForCharaTalk.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/events/RequestEventService.h"
#include "rules/talk/StoryService.h"

namespace Olvo {

COMPONENT(ShowRequestEventButton, Component);

void ShowRequestEventButton::Awake() {
    requestEventButton->OnClick([this] {
        if (texturesLoader) opening.Start(OpenPopup(texturesLoader));
    });
    subscriptions += RequestEventService::OnSyncEnd.Subscribe([this] { Reload(); });
    Reload();
}

void ShowRequestEventButton::Update() { requestEventPlace->SetActive(texturesLoader && texturesLoader->IsActive()); }

void ShowRequestEventButton::Reload() {
    // Stopped before anything is cleared, or an older load could still put its picture into the
    // image.
    loading.StopAll();
    texturesLoader = nullptr;
    requestEventImage->texture = nullptr;
    const Rec<UserData::RequestEvent> event = RequestEventService::GetEventData();
    // With no event, or one already over, the loader stays null: the place is hidden and clicks do
    // nothing.
    if (!event || event->endTime < Clock::DeviceNow()) return;
    texturesLoader = std::make_shared<RequestEventTexturesLoader>(event);
    loading.Start(StartLoadTexture(texturesLoader));
}

Routine ShowRequestEventButton::StartLoadTexture(Loader loader) {
    co_await loader->LoadTexture();
    requestEventImage->texture = loader->LoadButtonTexture();
}

// Holds the loader by value, so its pictures outlive a Reload during the talk. A locked event
// skips the talk and goes straight to the popup.
Routine ShowRequestEventButton::OpenPopup(Loader loader) {
    const int eventId = loader->data->id;
    const bool locked = !RequestEventService::IsUnlocked();
    if (RequestEventService::GetEventData()->id != eventId) co_return;
    if (!locked && !loader->IsEventRead()) {
        const WaitForCharaTalk talk(loader->data->talkGroupId, WaitForCharaTalk::FadeType::Normal, loader->talkTexture,
                                    BgmType::NONE);
        co_await WaitFor(&talk);
        loader->ReadEvent();
        // Shared with the callback, which may run after this routine has been stopped and its
        // locals are gone.
        const auto isKept = std::make_shared<bool>(false);
        StoryService::EventStoryComplete(eventId, StoryService::KeloEventType::RequestEvent,
                                         [isKept] { *isKept = true; });
        while (!*isKept) co_await NextFrame();
    }
    // The talk and the wait take many frames, in which a sync may bring another event; this
    // loader's resources would not fit it.
    if (RequestEventService::GetEventData()->id == eventId)
        MainPopupManager::ShowRequestEventPopup(loader->popupResources, locked);
    else EventMusic::Stop();
}

}  // namespace Olvo
