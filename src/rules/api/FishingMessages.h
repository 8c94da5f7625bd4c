/*
 * Messages of a mini-game in which pairs of tiles are removed: asking for the wait, starting a
 * play, shortening and handing in the result. A request names its address in PATH and its reply
 * type in Response. The start reply gives out nikakudoriSessionId and the end request has the same
 * field, so the start has to be answered before its end can be filled in.
 */
#pragma once

#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"

namespace Olvo::Net::Api {

// One removed pair: the places of its tiles (row x 12 + column) and when they were tapped.
struct NikakudoriPlayLog {
    // Row 2, column 5 is place 2 x 12 + 5 = 29. Row 0, column 0 works out to 0, which is also the
    // default, so 0 cannot mark a missing tile.
    int32_t l1 = 0;
    int64_t t1 = 0;
    int32_t l2 = 0;
    int64_t t2 = 0;
    FIELDS(NikakudoriPlayLog, l1, t1, l2, t2)
};

struct NikakudoriLogData {
    int64_t s = 0;  // start of play
    int64_t e = 0;  // when the result was made
    List<Rec<NikakudoriPlayLog>> logs;
    FIELDS(NikakudoriLogData, s, e, logs)
};

struct NikakudoriShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    // A span, not a clock time: with getAt at 1000 and a wait of 500, the wait ends at 1500. An
    // int32_t holds about 24.8 days of milliseconds.
    int32_t waitingTime = 0;  // milliseconds from getAt
    FIELDS(NikakudoriShowApiResponse, waitingTime)
};

struct NikakudoriStartApiResponse : SessionResponse {
    using Base = SessionResponse;
    int32_t clearCount = 0;
    int32_t nikakudoriSessionId = 0;
    int32_t stageId = 0;
    FIELDS(NikakudoriStartApiResponse, clearCount, nikakudoriSessionId, stageId)
};

struct NikakudoriShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = NikakudoriShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/minigame/nikakudori/show"};
    int64_t getAt = 0;
    FIELDS(NikakudoriShowApi, getAt)
};

struct NikakudoriStartApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = NikakudoriStartApiResponse;
    static constexpr ApiPath PATH{"api/v1/minigame/nikakudori/start"};
    int64_t startedAt = 0;
    FIELDS(NikakudoriStartApi, startedAt)
};

struct NikakudoriShortenApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/minigame/nikakudori/shorten"};
    // Neither way is 0, so the sender has to replace the default.
    int32_t method = 0;  // 1 jewels, 2 a video
    int64_t shortenedAt = 0;
    FIELDS(NikakudoriShortenApi, method, shortenedAt)
};

struct NikakudoriEndApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/minigame/nikakudori/end"};
    bool cleared = false;
    int32_t fishPoint = 0;  // as earned, before the cap
    int32_t nikakudoriSessionId = 0;
    Rec<NikakudoriLogData> log;
    FIELDS(NikakudoriEndApi, cleared, fishPoint, nikakudoriSessionId, log)
};

}  // namespace Olvo::Net::Api
