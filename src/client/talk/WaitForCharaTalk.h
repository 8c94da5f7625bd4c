#pragma once
// A talk, for routines:
//
//     co_await PlayStory(level->talkGroupId);          // plays it and marks it as read
//
//     const auto talk = std::make_shared<WaitForCharaTalk>(groupId, FadeType::Normal, picture, BgmType::NONE);
//     co_await WaitFor(talk);                          // only plays it

#include <memory>

#include "base/Routine.h"
#include "client/popups/kit/PopupInstraction.h"
#include "client/sound/BgmType.h"
#include "client/talk/CharaTalkPopup.h"

namespace Olvo {

class WaitForCharaTalk : public PopupInstraction {
public:
    using FadeType = CharaTalkPopup::FadeType;

    // The talk's music plays until its end, then `endPlayBgm` unless that is NONE. A group without lines is over at
    // once.
    explicit WaitForCharaTalk(int groupId, FadeType fadeType = FadeType::Normal,
                              std::shared_ptr<Texture> talkTexture = nullptr, BgmType endPlayBgm = BgmType::MAIN);
};

// A talk that is cut short by the end of the scene stays unread, and is told at the next start.
Routine PlayStory(int groupId);

}  // namespace Olvo
