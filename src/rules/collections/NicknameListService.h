#pragma once

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class NicknameListService {
public:
    static inline Event<int, OptionalPosition> OnNicknameAdded;

    static const List<int32_t>& GetOwnNicknames();
    static const List<int32_t>& GetNewNicknames();  // not seen yet
    static bool HasNickname(int nicknameId);
    static int CountNickname(int nicknameId) { return HasNickname(nicknameId) ? 1 : 0; }

    // One that is owned already turns into experience: false, and onConverted is told.
    static bool AddNickname(int nicknameId, OptionalPosition screenPosition,
                            OnReceivedPresentData onConverted = nullptr);

    static void DeleteNewNickname(const List<int32_t>& deleteNicknameIds);
};

}  // namespace Olvo
