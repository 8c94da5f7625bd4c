#pragma once

namespace Olvo {

class UiPopupBase;

class EventMusic {
public:
    static void PlayUntilClosed(UiPopupBase& popup);
    static void Stop();  // the farm's own comes back
};

}  // namespace Olvo
