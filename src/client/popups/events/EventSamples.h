#pragma once

namespace Olvo {

// Fill the services with a running event, for the gallery.
class EventSamples {
public:
    static void HoldVisit();
    static void HoldWishes();
};

}  // namespace Olvo
