#include "rules/events/VisitorEventService.h"

#include <algorithm>

#include "rules/Services.h"
#include "rules/collections/CostumeListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct VisitorEventState {
    Rec<UserData::VisitorEventData> entity = Rec<UserData::VisitorEventData>::New();
};
ServiceState<VisitorEventState> visitorEventState;

Receives<UserData::UserData2> receiveVisitorEvent(UserData2Place::VISITOR_EVENT, [](UserData::UserData2& data) {
    visitorEventState->entity = data.visitorEventData;
});

}  // namespace

bool VisitorEventService::IsStatedEvent(int64_t now) {
    const Rec<UserData::VisitorEvent>& event = visitorEventState->entity->visitorEvent;
    return visitorEventState->entity->status->initialized && event->id > 0 && event->startTime <= now &&
           now <= event->endTime;
}

int VisitorEventService::GetFacilityXpMultiplier(int decoId) {
    const Master::VisitorEvent* row =
        MasterDataManager::VisitorEvent.FindById(visitorEventState->entity->visitorEvent->type);
    if (!row || std::find(row->xpDeco.begin(), row->xpDeco.end(), decoId) == row->xpDeco.end()) return 1;
    return MasterDataManager::Setting.GetIntValue("visitor_event_xp_multiplier");
}

int VisitorEventService::GetPointBonusPercent() {
    if (visitorEventState->entity->visitorEvent->id <= 0) return 0;
    auto countOwned = [](const List<int32_t>& costumes, const List<int32_t>& decos) {
        return std::count_if(costumes.begin(), costumes.end(), &CostumeListService::HasCostume) +
               std::count_if(decos.begin(), decos.end(), [](int id) { return DecoListService::CountDeco(id) > 0; });
    };
    const Rec<UserData::BonusInfo> bonus = visitorEventState->entity->visitorEvent->bonusInfo;
    const auto& setting = MasterDataManager::Setting;
    return int(setting.GetIntValue("visitor_event_effect_a") * countOwned(bonus->costumeA, bonus->decoA) +
               setting.GetIntValue("visitor_event_effect_b") * countOwned(bonus->costumeB, bonus->decoB));
}

int VisitorEventService::GetItemVisitorBonusPoint(const Master::Item& item, int pointBonusPercent) {
    if (pointBonusPercent == 0) return 0;
    return std::max(1, int(double(pointBonusPercent) * item.visitorPoint / 100));
}

int VisitorEventService::TakeItem(const Master::Item& item, int pointBonusPercent, OptionalPosition screenPosition) {
    const int points = item.visitorPoint + GetItemVisitorBonusPoint(item, pointBonusPercent);
    visitorEventState->entity->status->point += points;
    OnPointChanged.Raise(points, screenPosition);
    return points;
}

}  // namespace Olvo
