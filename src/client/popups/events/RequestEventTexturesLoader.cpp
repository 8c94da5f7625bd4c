/*
 * Downloads the talk, background and button pictures of one request event and keeps asking until
 * the needed ones are there. LoadTexture works in passes, and a picture already held is skipped,
 * so a pass fetches just what is missing. The popup's prefabs are loaded after the last picture.
 * Taking the button picture with LoadButtonTexture is what lets IsActive become true.
 */
#include "client/popups/events/RequestEventTexturesLoader.h"

#include <algorithm>
#include <string>
#include <utility>

#include "base/Clock.h"
#include "base/Format.h"
#include "base/Log.h"
#include "client/assets/WebImageTextureManager.h"
#include "rules/master/LanguageManager.h"
#include "rules/net/UrlListManager.h"
#include "rules/talk/StoryService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

static constexpr const char* TALK_IMAGE_PATH = "event/talk/{0}.png";
static constexpr const char* BG_IMAGE_PATH = "event/bg/{0}.png";
static constexpr const char* BUTTON_IMAGE_PATH_JA = "event/button/{0}_ja.png";
static constexpr const char* BUTTON_IMAGE_PATH_EN = "event/button/{0}_en.png";
static constexpr const char* BUTTON_IMAGE_PATH_ZH = "event/button/{0}_zh.png";

static const char* ButtonImagePath() {
    switch (LanguageManager::GetCurrentLang()->lang) {
        case Lang::ZH_TW: return BUTTON_IMAGE_PATH_ZH;
        case Lang::EN: return BUTTON_IMAGE_PATH_EN;
        default: return BUTTON_IMAGE_PATH_JA;
    }
}

// The callback writes through the pointer when the picture comes, so the owner of the picture has
// to outlive the fetch. If none comes, the pointer stays null and the next pass asks again.
static Routine FetchEventPicture(std::shared_ptr<Texture>* picture, const char* path, int number) {
    if (*picture) co_return;
    const std::string url = UrlListManager::GetMiscUrl() + Format(path, number);
    const WebImageTextureManager::OnSuccess keep = [picture](const auto& texture) { *picture = texture; };
    Routine fetch = WebImageTextureManager::GetTexture(url, keep, nullptr, false);
    co_await std::move(fetch);
}

RequestEventTexturesLoader::RequestEventTexturesLoader(Rec<UserData::RequestEvent> event)
    : data(std::move(event)),
      isEventRead(StoryService::IsEventRead(data->id, StoryService::KeloEventType::RequestEvent)) {}

Routine RequestEventTexturesLoader::LoadTexture() {
    for (int count = 0;; count = std::min(count + 1, MAX_COUNT - 1)) {
        if (!isEventRead) co_await FetchEventPicture(&talkTexture, TALK_IMAGE_PATH, data->talkImg);
        co_await FetchEventPicture(&popupResources.bgTexture, BG_IMAGE_PATH, data->bgImg);
        co_await FetchEventPicture(&buttonTexture, ButtonImagePath(), data->buttonImg);
        // An event already read needs no talk picture, so ReadEvent can also end the wait for it.
        if ((isEventRead || talkTexture) && popupResources.bgTexture && buttonTexture) break;
        co_await Seconds(GetWaitSeconds(count));
    }
    popupResources.LoadPrefabs();
}

float RequestEventTexturesLoader::GetWaitSeconds(int count) {
    // The wait grows with the cube of the share: count 0 gives 30 seconds, 5 gives 30 + 870 *
    // 0.125 = 138.75, and 9, where LoadTexture stops counting, gives 664.23.
    const float share = float(count) / MAX_COUNT;
    const float seconds = MIN_WAIT_SECONDS + (MAX_WAIT_SECONDS - MIN_WAIT_SECONDS) * share * share * share;
    Log::Plain("RequestEventTexturesService GetWaitSeconds ", count, " ", seconds);
    return seconds;
}

std::shared_ptr<Texture> RequestEventTexturesLoader::LoadButtonTexture() {
    // Call this after LoadTexture has ended: a pass still running would find the button picture
    // gone and fetch it again.
    isLoaded = true;
    return std::exchange(buttonTexture, nullptr);
}

bool RequestEventTexturesLoader::IsActive() const {
    const int64_t now = Clock::DeviceNow();
    return isLoaded && !TutorialService::IsProcessing() && data->startTime <= now && now <= data->endTime;
}

void RequestEventTexturesLoader::ReadEvent() {
    isEventRead = true;
    talkTexture = nullptr;
}

}  // namespace Olvo
