/*
 * Tracks held keys and gives a back press one frame of life: Press sets `backComing` before
 * raising OnKey, so a listener can consume it, and NextFrame moves it to `backPressed`.
 */
#include "engine/ui/Keys.h"

#include <utility>

namespace Olvo {

static bool held[int(Key::COUNT)];
static bool backPressed = false, backComing = false;

bool Keys::IsBackPressed() { return backPressed; }
void Keys::ConsumeBack() { backComing = false; }
bool Keys::IsHeld(Key key) { return held[int(key)]; }

void Keys::Press(Key key, bool isRepeated) {
    if (key == Key::BACK && !isRepeated && !held[int(key)]) backComing = true;
    held[int(key)] = true;
    OnKey.Raise(key);
}

void Keys::Release(Key key) { held[int(key)] = false; }
void Keys::NextFrame() { backPressed = std::exchange(backComing, false); }

}  // namespace Olvo
