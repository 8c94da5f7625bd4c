/*
 * Shows a talk as a popup, changes the music around it, and lets routines wait for its end.
 * BeginTalk makes the popup that WaitForCharaTalk waits on; PlayStory adds the marking as read.
 * The farm reaches PlayStory through the FarmPopups::PlayCharaTalk hook filled below.
 */
#include "client/talk/WaitForCharaTalk.h"

#include "client/farm/FarmPopups.h"
#include "client/popups/kit/Popups.h"
#include "client/sound/SoundManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/talk/StoryService.h"

namespace Olvo {

// NONE leaves whatever is playing as it is.
static void PlayMusic(BgmType music) {
    if (SoundManager* sound = SoundManager::Instance(); sound && music != BgmType::NONE) sound->PlayBGM(music);
}

static UiPopupBase* BeginTalk(int groupId, CharaTalkPopup::FadeType fadeType, std::shared_ptr<Texture> talkTexture,
                              BgmType endPlayBgm) {
    // Leaves before the music is touched, since no popup would come to its end and change it back.
    if (MasterDataManager::CharaTalk.GetByGroupId(groupId).empty()) return nullptr;
    const auto onFinish = [endPlayBgm] { PlayMusic(endPlayBgm); };
    UiPopupBase* popup = Popups::Show<CharaTalkPopup>(groupId, fadeType, onFinish, std::move(talkTexture));
    if (popup) PlayMusic(BgmType::TALK);
    return popup;
}

WaitForCharaTalk::WaitForCharaTalk(int groupId, FadeType fadeType, std::shared_ptr<Texture> talkTexture,
                                   BgmType endPlayBgm)
    : PopupInstraction(BeginTalk(groupId, fadeType, std::move(talkTexture), endPlayBgm)) {}

Routine PlayStory(int groupId) {
    const auto& lines = MasterDataManager::CharaTalk.GetByGroupId(groupId);
    if (lines.empty()) co_return;
    List<int32_t> readIds;
    // The first line's readId stands for the whole group.
    readIds.push_back(lines[0]->readId);
    // Taken before the wait: if the stack is gone afterwards, the scene ended under the talk, and
    // it must stay unread.
    const Ref<PopupManager> stack = Popups::Stack();
    const auto talk = std::make_shared<WaitForCharaTalk>(groupId);
    co_await WaitFor(talk);
    if (stack) StoryService::GeneralStoryComplete(readIds);
}

// iconHold is never read; as a parameter it lives in the routine's frame, and so is held until the
// talk is over.
static Routine WelcomeNeighbour(int groupId, [[maybe_unused]] std::shared_ptr<void> iconHold) {
    co_await PlayStory(groupId);
}

static Fills fillCharaTalk(FarmPopups::PlayCharaTalk, [](int groupId, std::shared_ptr<void> iconHold) {
    Routines::Persistent().Start(WelcomeNeighbour(groupId, std::move(iconHold)));
});

}  // namespace Olvo
