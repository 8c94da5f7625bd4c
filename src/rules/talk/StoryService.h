#pragma once

#include <functional>
#include <vector>

#include "base/Types.h"

namespace Olvo::Master {
struct CharaTalk;
}

namespace Olvo {

// What the player has read: talks and help pages by their read id, the opening talks of events by event and kind.
class StoryService {
public:
    enum class KeloEventType { None = 0, RequestEvent = 1, VisitorEvent = 2 };

    static bool IsKnown();  // false before the login
    static bool IsGeneralRead(int readId);
    static bool IsEventRead(int eventId, KeloEventType type);

    // They count as read at once. With a callback the screen is covered until the reply.
    static void GeneralStoryComplete(const List<int32_t>& readIds, std::function<void()> onExcuted = nullptr);
    // Counts as read with the reply, which also brings the request event anew.
    static void EventStoryComplete(int eventId, KeloEventType type, std::function<void()> onExcuted = nullptr);

    // The first lines of the talks that are due, those of levels before those of newcomers; each read id once.
    static std::vector<const Master::CharaTalk*> GetUnreadCharaTalk();
    static std::vector<int> GetLevelStoryGroup();
    static std::vector<int> GetGardenExpandStoryGroup();
};

}  // namespace Olvo
