/*
 * Request and reply records around the building time and the size of a facility. Creating answers
 * with the facility's times, crop and slots, and both ways of shortening answer with the same set
 * of fields. Completing and expanding answer with a plain SessionResponse, so no facility state
 * comes back with them. Using a special item answers with the item's status and, for one kind of
 * boost, with facilities.
 */
#pragma once
// Facilities: placing, finishing and widening them, and the timed boosts.

#include "base/Clock.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/FarmRecords.h"

namespace Olvo::Net::Api {

struct ProductionFacilityCreateApiResponse : SessionResponse {
    using Base = SessionResponse;
    // The building has this flag beside its two times. The crop further down has an id and two
    // times but no flag.
    bool buildCompleted = false;
    int64_t buildEndTime = 0;
    int64_t buildStartTime = 0;
    int64_t cropEndTime = 0;
    int32_t cropId = 0;
    int64_t cropStartTime = 0;
    List<int32_t> showcases;
    int32_t slotExpansionCount = 0;
    List<Rec<UserData::FacilitySlotData>> slots;
    FIELDS(ProductionFacilityCreateApiResponse, buildCompleted, buildEndTime, buildStartTime, cropEndTime, cropId,
           cropStartTime, showcases, slotExpansionCount, slots)
};

// Has the fields of the create reply under a type of its own. Because it derives from that reply,
// code that takes a create reply by reference can take this one too.
struct ProductionFacilityShortenApiResponse : ProductionFacilityCreateApiResponse {
    using Base = ProductionFacilityCreateApiResponse;
    FIELDS(ProductionFacilityShortenApiResponse)
};

struct SpecialItemUseApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::SpecialItemStatus> specialItemStatus;
    // A map, so one reply can bring several facilities, where the create reply describes just one.
    Map<Rec<UserData::FacilityData>> facilities;  // only for the factory boost
    FIELDS(SpecialItemUseApiResponse, specialItemStatus, facilities)
};

// Carries the same single field as ProductionFactoryExpandApi. The type, and through it PATH, is
// what tells the two kinds of facility apart.
struct ProductionAnimalExpandApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/productions/animals/expand"};
    int32_t facilityId = 0;
    FIELDS(ProductionAnimalExpandApi, facilityId)
};

struct ProductionFactoryExpandApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/productions/factories/expand"};
    int32_t facilityId = 0;
    FIELDS(ProductionFactoryExpandApi, facilityId)
};

struct ProductionFacilityCreateApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = ProductionFacilityCreateApiResponse;
    static constexpr ApiPath PATH{"api/v1/productions/facilities/create"};
    int32_t facilityId = 0;
    bool flip = false;
    int32_t x = 0;
    int32_t y = 0;
    int64_t createdAt = 0;
    FIELDS(ProductionFacilityCreateApi, facilityId, flip, x, y, createdAt)
};

struct ProductionFacilityCompleteApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/productions/facilities/complete"};
    int32_t facilityId = 0;
    // Read from the clock when the request is constructed, not when it is sent. A request that is
    // kept back still carries the earlier time unless the sender sets the field again.
    int64_t completedAt = Clock::DeviceNow();
    FIELDS(ProductionFacilityCompleteApi, facilityId, completedAt)
};

struct ProductionFacilityShortenApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = ProductionFacilityShortenApiResponse;
    static constexpr ApiPath PATH{"api/v1/productions/facilities/shorten"};
    // Filled in at construction like completedAt above, so a request made right at the moment of
    // shortening needs just the facilityId.
    int64_t shortenedAt = Clock::DeviceNow();
    int32_t facilityId = 0;
    FIELDS(ProductionFacilityShortenApi, shortenedAt, facilityId)
};

struct ProductionFacilityShortenByVideoApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ProductionFacilityShortenApiResponse;
    static constexpr ApiPath PATH{"api/v1/productions/facilities/video-shorten"};
    int32_t facilityId = 0;
    // Has no clock default, since the video may have been watched before the request was made. The
    // sender has to set it, or 0 goes out as the time.
    int64_t shortenedAt = 0;  // when the video was watched
    FIELDS(ProductionFacilityShortenByVideoApi, facilityId, shortenedAt)
};

struct SpecialItemUseApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = SpecialItemUseApiResponse;
    static constexpr ApiPath PATH{"api/v1/items/special/use"};
    int32_t itemId = 0;
    // Starts at 0 as well; the sender supplies the moment of use.
    int64_t usedAt = 0;
    FIELDS(SpecialItemUseApi, itemId, usedAt)
};

}  // namespace Olvo::Net::Api
