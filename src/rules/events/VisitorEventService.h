#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/EventRecords.h"

namespace Olvo::Master {
struct Item;
}
namespace Olvo::UserData {
struct SyncLatestIdData;
}

namespace Olvo {

// The ranked event: a guest stays at the farm, and what is collected from workshops earns points.
class VisitorEventService {
public:
    // After the end the server counts. That is over once it names a time for it, whatever the clock says.
    enum class EventState { NotHeld = 0, Held = 1, Aggregating = 2, Result = 3 };

    // What is fetched when it is looked at: the own points and rank, and the two rankings.
    enum class Standing { STATUS, FOLLOW, TOP, COUNT };
    using Ranking = List<Rec<UserData::SocialVisitorEventStatus>>;
    using Callback = std::function<void()>;
    using OnReceived = std::function<void(const std::vector<PresentData>& presents, bool isChangedToXP)>;

    static inline Event<int> OnEventStart;  // the player has joined one of this type
    static inline Event<> OnEventEnd;
    static inline Event<> OnSyncStart, OnSyncEnd;  // around fetching the event anew
    static inline Event<> OnRewardReceived;
    static inline Event<int, OptionalPosition> OnPointChanged;  // earned

    static void SetEntity(const Rec<UserData::VisitorEventData>& entity);
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);
    static void Update(int64_t now);

    // --- The event
    static Rec<UserData::VisitorEvent> GetEventData();  // null without one
    static EventState GetEventState();
    static bool IsUnlocked();   // by the player's level
    static bool Initialized();  // joined
    static bool CanJoin();
    static bool IsStatedEvent();
    static bool IsStatedEvent(int64_t now);  // joined, and running at that time
    static int64_t GetEventRemainingTime();  // milliseconds
    static int64_t GetResultRemainingTime();
    static std::string GetTitle();
    static std::vector<int> GetEventCharacters();
    static void StartEvent(Callback onExcuted = nullptr);  // joins
    static void ShowVisitorEvent(Callback onExcuted = nullptr);

    // --- Points and experience
    static int GetFacilityXpMultiplier(int decoId);
    static std::vector<int> GetXpDecoIds();

    // Each costume and decoration of the event's lists A and B that the player owns adds to a product's points.
    static int GetBonusAPercent();
    static int GetBonusBPercent();
    static int GetPointBonusPercent();
    static int GetMaximumPointBonusPercent();
    static int GetItemVisitorBonusPoint(const Master::Item& item, int pointBonusPercent);
    static std::string GetItemVisitorPointText(const Master::Item& item);  // "7+2", the bonus in colour

    // Counts a collected product. Returns its points.
    static int TakeItem(const Master::Item& item, int pointBonusPercent, OptionalPosition screenPosition);

    // --- Standings
    static int64_t GetCurrentPoint();
    static int GetRank();
    static const Ranking& GetRanking(Standing which);
    static bool IsReady(Standing which);  // else it is stale or on its way
    static void Fetch(Standing which);    // when it is stale and not on its way
    static void FlagRefresh();

    // --- Rewards
    static const List<Rec<UserData::VisitorEventReward>>& GetRewardList();
    static bool IsReceivedReward(int no);
    static bool IsDue(const UserData::VisitorEventReward& reward);  // reached, not taken yet, and not too late
    static bool CanReciveReward();

    // False: nothing has happened. `onExecuted` comes after the reply and the opening of a box, with all else that was
    // granted.
    static bool ReceiveReward(const UserData::VisitorEventReward& reward, OptionalPosition screenPosition,
                              OnReceived onExecuted);
};

}  // namespace Olvo
