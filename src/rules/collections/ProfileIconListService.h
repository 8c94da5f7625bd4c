#pragma once

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class ProfileIconListService {
public:
    static inline Event<int, OptionalPosition> OnIconAdded;

    static const List<int32_t>& GetOwnIcons();
    static const List<int32_t>& GetNewIcons();  // not seen yet
    static bool HasIcon(int iconId);
    static int CountIcon(int iconId) { return HasIcon(iconId) ? 1 : 0; }

    // One that is owned already turns into experience: false, and onConverted is told.
    static bool AddIcon(int iconId, OptionalPosition screenPosition, OnReceivedPresentData onConverted = nullptr);

    // The marks go when the server has answered.
    static void DeleteNewIcon(const List<int32_t>& deleteIconIds);
};

}  // namespace Olvo
