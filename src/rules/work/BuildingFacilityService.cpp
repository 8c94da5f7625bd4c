/*
 * Shortens and completes the construction of huts and factories. Unlike productions in huts,
 * nothing changes locally when the request goes out: the build times and the completed state are
 * set when the queued request is answered. Both ways of shortening share one sender, and they
 * differ in whether jewels are paid first.
 */
#include "rules/work/BuildingFacilityService.h"

#include "rules/api/ProductionMessages.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/Payments.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

using UserData::FacilityData;

static constexpr FilteredFacilities facilities(FacilityService::IsBuilding);

// A template because the two requests are different types; it needs their facilityId and expects
// the same kind of response for both.
template <class Request>
static void SendShortenApi(const Rec<FacilityData>& data, Request api) {
    ApiHandler::SendQueue(
        api,
        [data, facilityId = api.facilityId](const Rec<Net::Api::ProductionFacilityShortenApiResponse>& reply) {
            data->buildStartTime = reply.IsNull() ? data->buildStartTime : reply->buildStartTime;
            data->buildEndTime = reply.IsNull() ? data->buildStartTime : reply->buildEndTime;
            if (reply->buildCompleted && !data->buildCompleted) FacilityService::FinishBuild(facilityId, *data);
        },
        Blocker::SHOWN);
}

bool BuildingFacilityService::Shorten(int facilityId) {
    const Rec<FacilityData> data = facilities[facilityId];
    const int64_t paidAt = Payments::ShortenCommon(data->buildEndTime);
    // A 0 means that nothing was paid, so no request may go out.
    if (paidAt == 0) return false;
    Net::Api::ProductionFacilityShortenApi api;
    api.facilityId = facilityId;
    api.shortenedAt = paidAt;
    SendShortenApi(data, api);
    return true;
}

void BuildingFacilityService::ShortenByVideo(int facilityId, int64_t watchTime) {
    const Rec<FacilityData> data = facilities[facilityId];
    // A video watched at or after the end has nothing left to shorten. With an end of 5000, a
    // watch time of 4999 is sent and 5000 is not.
    if (watchTime >= data->buildEndTime) return;
    Net::Api::ProductionFacilityShortenByVideoApi api;
    api.facilityId = facilityId;
    api.shortenedAt = watchTime;
    SendShortenApi(data, api);
}

void BuildingFacilityService::Complete(int facilityId, std::function<void()> onExcuted) {
    const Rec<FacilityData> data = facilities[facilityId];
    if (data.IsNull()) return;
    Net::Api::ProductionFacilityCompleteApi api;
    api.facilityId = facilityId;
    ApiHandler::SendQueue(
        api,
        [=] {
            // FinishBuild replaces the slot list with empty slots. Run again on a completed
            // building, it would wipe out the productions there.
            if (!data->buildCompleted) FacilityService::FinishBuild(facilityId, *data);
            if (onExcuted) onExcuted();
        },
        Blocker::SHOWN);
}

}  // namespace Olvo
