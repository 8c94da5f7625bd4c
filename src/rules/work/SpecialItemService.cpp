#include "rules/work/SpecialItemService.h"

#include "base/Clock.h"
#include "rules/Services.h"
#include "rules/api/ProductionMessages.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::SpecialItemStatusData> entity = Rec<UserData::SpecialItemStatusData>::New();
};
ServiceState<State> state;

// Both ends belong to the boost.
bool IsInUse(const UserData::SpecialItemStatus& status, int64_t now) {
    return status.startTime <= now && now <= status.endTime;
}

Receives<UserData::UserData1> receive(UserData1Place::SPECIAL_ITEMS, [](UserData::UserData1& data) {
    state->entity = data.specialItemStatusData;
    const int64_t now = Clock::DeviceNow();
    for (auto& [itemId, status] : state->entity->statusList) status->isUsed = IsInUse(*status, now);
});

}  // namespace

bool SpecialItemService::IsUseItem(SpecialItemId id, int64_t now) {
    const Rec<UserData::SpecialItemStatus>* status = state->entity->statusList.Find(int(id));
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
                state->entity->statusList[itemId] = status;
                // Orders that run or wait have become shorter.
                if (itemId == int(SpecialItemId::FAST_KITCHEN_PRODUCTION))
                    FacilityService::UpdateFacilitiesValue(reply->facilities);
            }
            if (onExcuted) onExcuted(status);
        },
        nullptr, true);
}

float SpecialItemService::GetTimeLeft(SpecialItemId id) {
    const int64_t now = Clock::DeviceNow();
    if (!IsUseItem(id, now)) return 0;
    return float(state->entity->statusList.Get(int(id))->endTime - now) / 1000.0f;
}

void SpecialItemService::Update(int64_t now) {
    for (auto& [itemId, status] : state->entity->statusList) {
        if (!status->isUsed || IsInUse(*status, now)) continue;
        status->isUsed = false;
        OnEndSpecialItem.Raise(itemId);
    }
}

}  // namespace Olvo
