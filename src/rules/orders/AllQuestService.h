#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Event.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/BoardRecords.h"

namespace Olvo::Master {
struct Quest;
}
namespace Olvo::Net::Api {
struct QuestReceiveApiResponse;
}

namespace Olvo {

class QuestService;
class VideoQuestService;

// The quest board: counts what the player does towards the quests in its slots, pays their rewards and fills the box.
class AllQuestService {
public:
    enum class NoItemRandomQuestType { ORDER = 201, DAIRY_SHOP = 301, TRAIN = 401, GET_RECEIPE = 501 };
    enum class NoItemOneTimeQuestType {
        CHANGE_NAME = 801,
        MOVE_DECO = 802,
        CRAFT = 803,
        SELL_ITEM = 804,
        SHOW_MODEL_CHANGE = 805,
        EXPAND_FARM = 806,
        EXPAND_WAREHOUSE = 807,
    };
    static constexpr int QUEST_KIND_VIDEO = 1;

    // A box that points have filled. What it held is the player's already, but counts as arriving until it was shown.
    struct RecievedQuestBox {
        int boxId = 0;
        int64_t receivedAt = 0;
        std::vector<RecipeCount> addRecipes;
        int addXp = 0;
    };
    using Slots = std::vector<std::shared_ptr<QuestService>>;

    static inline Event<const std::string&> OnCleared;  // the quest's name
    static inline Event<> OnVideoUnlocked;
    // The quest, the points with its own, where the reward came from, and the box if this has filled it.
    static inline Event<const Master::Quest&, int, OptionalPosition, const Rec<RecievedQuestBox>&> OnRewardReceived;

    static void SetEntity(Rec<UserData::QuestList> entity);
    static void AddNewQuests(const List<Rec<UserData::QuestData>>& newQuests);
    static void Update(int64_t now);  // once a frame

    static void Progress(NoItemOneTimeQuestType questType);
    static void Progress(NoItemRandomQuestType questType, int64_t time, int count);
    static void ProgressAcquireItem(int itemId, int count, int64_t time);

    static const Slots& GetCurrentServices();  // without the video quest
    static Slots GetSortedQuests();            // as the board lists them
    static const std::shared_ptr<VideoQuestService>& GetVideoQuestService();
    static bool CanReceiveReward();

    static int GetQuestPoint();
    static int GetQuestBoxId();
    static int GetBoxQuestPoint();  // the points that open the box; 0 without one

private:
    friend class BaseQuestService;
    friend class QuestService;

    // A reward from its payment to the server's reply.
    struct Reward {
        const Master::Quest* master;
        int64_t receivedAt;
        OptionalPosition position;
        std::function<void(const Rec<UserData::QuestData>& next)> onApiReceived;
        Rec<RecievedQuestBox> box = nullptr;
    };
    using Reply = Rec<Net::Api::QuestReceiveApiResponse>;

    static std::string OnStartReceiveReward(Reward& reward);  // pays it; gives the state that the request claims
    static void OnReceiveApiSucceeded(const Reward& reward, const Reply& sent);
    static void FinishReward(const Reward& reward, const Reply& reply);
    static void OnQuestDataUpdated();
};

}  // namespace Olvo
