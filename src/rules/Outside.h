#pragma once
// Where the rules need the screen, the store, the browser or a download, they call one of these hooks. The client
// fills them; an empty one only warns.

#include <string>

#include "base/Event.h"

namespace Olvo::Outside {

inline Hook<void()> SetupFonts{"Outside::SetupFonts"};  // the display language has changed: its font comes first
inline Hook<void(const std::string& url)> OpenUrl{"Outside::OpenUrl"};  // in the browser
inline Hook<void(std::function<void()> onOk)> ShowReviewCheckPopup{"Outside::ShowReviewCheckPopup"};

// --- For developers
inline Hook<void(bool)> UseLocalArchives{"Outside::UseLocalArchives"};  // instead of downloading them
inline Event<> OnServerSet;

// No touch gets through from the first to the second; they are counted.
inline Hook<void()> ActiveBlocker{"Outside::ActiveBlocker"};
inline Hook<void()> HideBlocker{"Outside::HideBlocker"};

}  // namespace Olvo::Outside
