#pragma once

namespace Olvo::Master {
struct CharaBook;
}

namespace Olvo {

// Whom the player has met.
class CharaBookService {
public:
    static constexpr int TYPE_EXPANSION = 2, TYPE_VISITOR = 3;  // all others are known from the start

    static inline bool DEBUG_UNLOCK_ALL = false;

    static bool IsUnLocked(const Master::CharaBook& charaBook);
    static void OnVisitorEventStarted(int eventType);
};

}  // namespace Olvo
