#include "rules/work/SpecialItemService.h"

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/ProductionMessages.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

namespace {

struct SpecialItemState {
    Rec<UserData::SpecialItemStatusData> entity = Rec<UserData::SpecialItemStatusData>::New();
};
ServiceState<SpecialItemState> specialItemState;

// Both ends belong to the boost.
bool IsInUse(const UserData::SpecialItemStatus& status, int64_t now) {
    return status.startTime <= now && now <= status.endTime;
}

Receives<UserData::UserData1> receiveSpecialItem(UserData1Place::SPECIAL_ITEMS, [](UserData::UserData1& data) {
    specialItemState->entity = data.specialItemStatusData;
    const int64_t now = Clock::DeviceNow();
    for (auto& [itemId, status] : specialItemState->entity->statusList) status->isUsed = IsInUse(*status, now);
});

TimedService timedSpecialItem(TimedPlace::SPECIAL_ITEMS, SpecialItemService::Update);

}  // namespace

bool SpecialItemService::IsUseItem(SpecialItemId id, int64_t now) {
    const Rec<UserData::SpecialItemStatus>* status = specialItemState->entity->statusList.Find(int(id));
    return status && !status->IsNull() && IsInUse(**status, now);
}

void SpecialItemService::UseSpecialItem(int itemId, OnUsed onExcuted) {
    if (ItemListService::CountItem(itemId) <= 0) return;
    ItemListService::UseItems({{itemId, 1}});
    Net::Api::SpecialItemUseApi api;
    api.itemId = itemId;
    api.usedAt = Clock::DeviceNow();
    api.updatedStatusRaw = UpdatedStatus::CreateItems({itemId});
    ApiHandler::SendQueue(
        api,
        [=](const Rec<Net::Api::SpecialItemUseApiResponse>& reply) {
            const Rec<UserData::SpecialItemStatus> status = reply.IsNull() ? nullptr : reply->specialItemStatus;
            if (!status.IsNull()) {
                status->isUsed = true;
                specialItemState->entity->statusList[itemId] = status;
                // Orders that run or wait have become shorter.
                if (itemId == int(SpecialItemId::FAST_KITCHEN_PRODUCTION))
                    FacilityService::UpdateFacilitiesValue(reply->facilities);
            }
            if (onExcuted) onExcuted(status);
        },
        Blocker::SHOWN);
}

float SpecialItemService::GetTimeLeft(SpecialItemId id) {
    const int64_t now = Clock::DeviceNow();
    if (!IsUseItem(id, now)) return 0;
    return float(specialItemState->entity->statusList.Get(int(id))->endTime - now) / 1000.0f;
}

void SpecialItemService::Update(int64_t now) {
    for (auto& [itemId, status] : specialItemState->entity->statusList) {
        if (!status->isUsed || IsInUse(*status, now)) continue;
        status->isUsed = false;
        OnEndSpecialItem.Raise(itemId);
    }
}

}  // namespace Olvo
