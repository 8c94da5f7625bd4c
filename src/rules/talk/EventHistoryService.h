#pragma once

#include <functional>

#include "rules/records/StoryRecords.h"

namespace Olvo {

// The results of past visitor events, the latest first: the player's, and those of the one who is being looked at.
class EventHistoryService {
public:
    using Histories = List<Rec<UserData::EventHistory>>;
    using OnList = std::function<void(const Histories&)>;

    static bool IsLoaded();  // the player's whole list was fetched; the login only brings its first entry
    static const Histories& GetPlayerEventHistory();
    static const Histories& GetOtherEventHistory();
    static Rec<UserData::EventHistory> GetPlayerLastEventHistory();  // null: none
    static Rec<UserData::EventHistory> GetOtherLastEventHistory();
    static void ClearOtherEventHistory();  // whenever another farm is loaded

    // Each asks the server; the first two keep the list.
    static void ShowPlayerEventHistory(OnList onExcuted = nullptr);
    static void ShowOtherEventHistory(int targetId, OnList onExcuted = nullptr);
    static void ShowEventHistory(int targetId, OnList onExcuted);
};

}  // namespace Olvo
