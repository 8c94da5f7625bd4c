#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/EventRecords.h"

namespace Olvo::UserData {
struct SyncLatestIdData;
}

namespace Olvo {

// The event in which neighbours queue up with their wishes. Each delivery earns points, and each step of a ladder
// that these pass pays at once.
class RequestEventService {
public:
    using Order = UserData::RequestEventOrder;
    using Reward = Rec<UserData::RequestEventReward>;
    using Boxes = List<Rec<UserData::BoxData>>;

    struct DeliverResult {
        int64_t deliveredAt = 0;
        std::vector<PresentData> presentList;  // the last granted first
        bool isAnyChangedToXP = false;
    };

    static inline Event<> OnSyncEnd;  // another event, or none, has been fetched

    static const Rec<UserData::RequestEventData>& GetEntity();
    static void SetEntity(const Rec<UserData::RequestEventData>& entity);
    static void SetSyncData(const UserData::SyncLatestIdData& syncData);
    static void ShowRequestEvent();

    static Rec<UserData::RequestEvent> GetEventData();  // null without one
    static bool IsHeld(int64_t now);
    static bool IsUnlocked();  // by the player's level
    static std::string GetTitle();

    // --- The queue
    static Rec<Order> FindOrderAt(int index);  // null: nobody stands there
    static Rec<Order> FindOrderOf(int charaId);
    static int GetCurrentCharaPoint(const Order& order);  // more at the front, and for each of the asker's costumes
    static int GetDeliveryPoint(const Order& order);      // the same, but none once the ladder is climbed
    static int GetDeliveryXp(const Order& order, int64_t now);

    // The caller has taken the items and added the experience. The boxes among the rewards come with the reply.
    static DeliverResult RequestDeliver(const Order& order, int getPoint, int64_t deliveredAt,
                                        OptionalPosition screenPosition, std::function<void(const Boxes&)> onExcuted);

    // --- The ladder
    static int GetCurrentPoint();
    static Reward GetReward(int index);
    static Reward GetNextReward();
    static bool IsRewardComplete() { return GetNextReward().IsNull(); }
    static std::pair<int, int> GetCurrentNeedPoint();  // gained since the last step, and its distance to the next
    static std::vector<Reward> GetRewards(int beforePoint, int afterPoint);
};

}  // namespace Olvo
