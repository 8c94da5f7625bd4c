#pragma once
// Where the rules need the screen, the store, the browser or a download, they call one of these hooks. The client
// fills them; an empty one does nothing.

#include "base/Event.h"

namespace Olvo::Outside {

inline Hook<void()> SetupFonts;             // the display language has changed: its font comes first

// No touch gets through from the first to the second; they are counted.
inline Hook<void()> ActiveBlocker;
inline Hook<void()> HideBlocker;

}  // namespace Olvo::Outside
