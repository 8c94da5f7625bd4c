#pragma once

#include <memory>

#include "base/Routine.h"
#include "client/popups/events/RequestEventPopupResources.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

// Fetches the three pictures of one request event from the notice site.
class RequestEventTexturesLoader {
public:
    static constexpr int MAX_COUNT = 10;
    static constexpr float MIN_WAIT_SECONDS = 30, MAX_WAIT_SECONDS = 900;

    explicit RequestEventTexturesLoader(Rec<UserData::RequestEvent> event);

    // Ends when all are there: what is missing is asked for again after longer and longer waits. To cancel it, stop it.
    Routine LoadTexture();
    static float GetWaitSeconds(int count);

    std::shared_ptr<Texture> LoadButtonTexture();  // hands it over
    bool IsActive() const;                         // that has happened, and the event runs

    bool IsEventRead() const { return isEventRead; }
    void ReadEvent();  // the talk has been played

    const Rec<UserData::RequestEvent> data;
    std::shared_ptr<Texture> talkTexture;
    RequestEventPopupResources popupResources;

private:
    std::shared_ptr<Texture> buttonTexture;
    bool isEventRead, isLoaded = false;
};

}  // namespace Olvo
