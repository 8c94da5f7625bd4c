#include "rules/events/RequestEventService.h"

#include "rules/Services.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct RequestEventState {
    Rec<UserData::RequestEventData> entity = Rec<UserData::RequestEventData>::New();
};
ServiceState<RequestEventState> requestEventState;

Receives<UserData::UserData2> receiveRequestEvent(
    UserData2Place::REQUEST_EVENT,
    [](UserData::UserData2& data) { RequestEventService::SetEntity(data.requestEventData); },
    [](UserData::UserData2& data) { data.requestEventData = requestEventState->entity; });

}  // namespace

const Rec<UserData::RequestEventData>& RequestEventService::GetEntity() { return requestEventState->entity; }

void RequestEventService::SetEntity(const Rec<UserData::RequestEventData>& entity) {
    requestEventState->entity = entity ? entity : Rec<UserData::RequestEventData>::New();
}

}  // namespace Olvo
