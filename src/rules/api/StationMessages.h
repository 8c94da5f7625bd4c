/*
 * Messages for building the station, adding trains, loading them and receiving their rewards.
 * Building runs from start, with an optional shortening, to complete. Showing the station,
 * completing it and adding a train answer with the whole station, while loading, sending a help
 * reward, shortening an arrival and receiving a reward answer with one train. Asking for help and
 * loading for another player bring back neither.
 */
#pragma once
// The station and its trains. A slot is named by the indexes of its train and of itself.

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/StationRecords.h"

namespace Olvo::Net::Api {

struct StationApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::StationData> stationData;
    FIELDS(StationApiResponse, stationData)
};

struct StationTrainApiResponse : SessionResponse {
    using Base = SessionResponse;
    // The trainIndex of the request tells which train this is, so the caller has to keep it until
    // the reply arrives.
    Rec<UserData::TrainData> train;
    FIELDS(StationTrainApiResponse, train)
};

// Has a train like StationTrainApiResponse but does not derive from it, so code written for that
// type cannot take this reply.
struct StationReceiveRewardApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::TrainData> train;
    List<Rec<RecipeCount>> boxItems;  // when the reward is a box
    FIELDS(StationReceiveRewardApiResponse, train, boxItems)
};

struct StationShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = StationApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/show"};
    FIELDS(StationShowApi)
};

// Answers without station data; that comes with StationBuildCompleteApi or StationShowApi.
struct StationBuildStartApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/station/build/start"};
    int64_t startedAt = 0;
    FIELDS(StationBuildStartApi, startedAt)
};

struct StationBuildShortenApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/station/build/shorten"};
    int64_t shortenedAt = 0;
    FIELDS(StationBuildShortenApi, shortenedAt)
};

struct StationBuildCompleteApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = StationApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/build/complete"};
    int64_t completedAt = 0;
    FIELDS(StationBuildCompleteApi, completedAt)
};

struct StationAddTrainApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = StationApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/add"};
    // One index is enough here, because adding a train involves no slot.
    int32_t index = 0;
    FIELDS(StationAddTrainApi, index)
};

struct StationLoadItemsApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = StationTrainApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/load"};
    // Together with itemIndex this picks the slot: trainIndex 1 and itemIndex 2 mean slot 2 of
    // train 1. Both are plain int32_t, so swapping them compiles and names another slot.
    int32_t trainIndex = 0;
    int32_t itemIndex = 0;
    // The default 0 is none of the three ways and has to be replaced.
    int32_t method = 0;  // 1 the items, 2 a coupon, 3 a video
    int64_t loadedAt = 0;
    FIELDS(StationLoadItemsApi, trainIndex, itemIndex, method, loadedAt)
};

struct StationHelpRequestApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/station/help/request"};
    int32_t trainIndex = 0;
    int32_t itemIndex = 0;
    FIELDS(StationHelpRequestApi, trainIndex, itemIndex)
};

struct StationHelpLoadApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/station/help/load"};
    // The player being helped. The two indexes below belong to that player's trains, not to the
    // sender's.
    int32_t targetUserId = 0;
    int32_t trainIndex = 0;
    int32_t itemIndex = 0;
    int32_t method = 0;
    // Travels beside loadedAt, where StationLoadItemsApi has just the one time. The two have the
    // same type, so the compiler does not notice when they are mixed up.
    int64_t updatedAt = 0;
    int64_t loadedAt = 0;
    FIELDS(StationHelpLoadApi, targetUserId, trainIndex, itemIndex, method, updatedAt, loadedAt)
};

struct StationSendHelpRewardApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = StationTrainApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/help/reward"};
    int32_t trainIndex = 0;
    int32_t itemIndex = 0;
    int64_t sentAt = 0;
    FIELDS(StationSendHelpRewardApi, trainIndex, itemIndex, sentAt)
};

struct StationShortenTrainArrivalApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = StationTrainApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/shorten"};
    // Arrival concerns the whole train, so no itemIndex is sent.
    int32_t trainIndex = 0;
    int64_t shortenedAt = 0;
    FIELDS(StationShortenTrainArrivalApi, trainIndex, shortenedAt)
};

struct StationReceiveRewardApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = StationReceiveRewardApiResponse;
    static constexpr ApiPath PATH{"api/v1/station/receive"};
    int32_t trainIndex = 0;
    // Starts at 0, like the other times among these messages, and has to be set by the sender.
    int64_t receivedAt = 0;
    FIELDS(StationReceiveRewardApi, trainIndex, receivedAt)
};

}  // namespace Olvo::Net::Api
