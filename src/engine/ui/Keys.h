#pragma once
// The keyboard, as far as the game cares: the back key, a few keys that may be held, and typing.

#include <string>

#include "base/Event.h"

namespace Olvo {

enum class Key {
    BACK,  // Escape, and the back key of phones
    ENTER,
    BACKSPACE,
    DELETE,
    LEFT,
    RIGHT,
    UP,
    DOWN,
    HOME,
    END,
    COPY,
    CUT,
    PASTE,
    SELECT_ALL,
    COUNT
};

class Keys {
public:
    static bool IsBackPressed();  // went down in this frame
    static void ConsumeBack();    // from OnKey: this press is dealt with, IsBackPressed will not tell of it
    static bool IsHeld(Key key);

    // Also raised again while a key is held. Typed text arrives composed; what an input method still composes
    // comes as a draft, empty when it is over.
    static inline Event<Key> OnKey;
    static inline Event<const std::string&> OnText;
    static inline Event<const std::string&> OnDraft;

    // For the frame loop and for drives.
    static void Press(Key key, bool isRepeated = false);
    static void Release(Key key);
    static void NextFrame();
};

}  // namespace Olvo
