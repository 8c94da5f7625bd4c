#include "engine/ui/Keys.h"

namespace Olvo {

static bool held[int(Key::COUNT)];
static bool backPressed = false;

bool Keys::IsBackPressed() { return backPressed; }
bool Keys::IsHeld(Key key) { return held[int(key)]; }

void Keys::Press(Key key, bool isRepeated) {
    if (key == Key::BACK && !isRepeated && !held[int(key)]) backPressed = true;
    held[int(key)] = true;
    OnKey.Raise(key);
}

void Keys::Release(Key key) { held[int(key)] = false; }
void Keys::NextFrame() { backPressed = false; }

}  // namespace Olvo
