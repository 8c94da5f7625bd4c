/*
 * Offers a back key press to the handlers from newest to oldest until one consumes it.
 */
#include "client/ui/BackKeyHandlers.h"

#include "base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Keys.h"

namespace Olvo {

COMPONENT(BackKeyHandlers, Component);

void BackKeyHandlers::Update() {
    if (Keys::IsBackPressed()) Dispatch();
}

void BackKeyHandlers::Dispatch() {
    const std::vector<Handler> asTheyStand = handlers;  // one of them may add another
    // Tested before the decrement: three handlers run as 2, 1, 0, and none at all run nothing.
    for (size_t i = asTheyStand.size(); i-- > 0;) {
        const bool isConsumed = asTheyStand[i]();
        Log::Plain("BackKeyHandler[", i, "] OnBackKeyDown ", isConsumed ? "True" : "False");
        if (isConsumed) return;
    }
}

}  // namespace Olvo
