/*
 * Messages that cancel a quest, receive its reward, shorten its lock or report a watched video.
 * Cancelling answers with the next quest itself, while receiving and watching share a fuller reply
 * that holds the quest, the reward and the box values as members. Shortening brings no quest back.
 */
#pragma once

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/BoardRecords.h"

namespace Olvo::Net::Api {

struct QuestRewardBox {
    List<Rec<RecipeCount>> recipes;
    FIELDS(QuestRewardBox, recipes)
};

// The next quest of the slot.
struct QuestCancelApiResponse : UserData::QuestData {
    using Base = UserData::QuestData;
    // Sits here because the base is QuestData and not SessionResponse.
    Rec<SessionData> session;
    FIELDS(QuestCancelApiResponse, session)
};

struct QuestReceiveApiResponse : SessionResponse {
    using Base = SessionResponse;
    // Held as a member, whereas QuestCancelApiResponse is itself the quest, so code that refills
    // the slot reads the two replies differently.
    Rec<UserData::QuestData> quest;  // the next one of the slot
    Rec<QuestRewardBox> rewardBox;
    // Points ahead to the box that comes next, not to the one just opened.
    int32_t questBoxId = 0;  // the next box, when this reward opened the last one
    List<Rec<RecipeCount>> boxItems;
    FIELDS(QuestReceiveApiResponse, quest, rewardBox, questBoxId, boxItems)
};

struct QuestCancelApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = QuestCancelApiResponse;
    static constexpr ApiPath PATH{"api/v1/quests/cancel"};
    int32_t questId = 0;
    int64_t canceledAt = 0;
    FIELDS(QuestCancelApi, questId, canceledAt)
};

struct QuestReceiveApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = QuestReceiveApiResponse;
    static constexpr ApiPath PATH{"api/v1/quests/receive"};
    int32_t questId = 0;
    int64_t receivedAt = 0;
    FIELDS(QuestReceiveApi, questId, receivedAt)
};

struct QuestShortenLock : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/quests/shorten"};
    int32_t questId = 0;
    int64_t shortenedAt = 0;
    FIELDS(QuestShortenLock, questId, shortenedAt)
};

// Shares QuestReceiveApiResponse with QuestReceiveApi, so one routine can handle both replies.
struct QuestVideoWatchApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = QuestReceiveApiResponse;
    static constexpr ApiPath PATH{"api/v1/quests/reward-videos/watch"};
    int32_t questId = 0;
    int64_t watchedAt = 0;
    FIELDS(QuestVideoWatchApi, questId, watchedAt)
};

}  // namespace Olvo::Net::Api
