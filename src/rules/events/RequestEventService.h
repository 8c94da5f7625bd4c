#pragma once

#include "rules/records/EventRecords.h"

namespace Olvo {

// The event in which neighbours queue up with their wishes.
class RequestEventService {
public:
    static const Rec<UserData::RequestEventData>& GetEntity();
    static void SetEntity(const Rec<UserData::RequestEventData>& entity);
};

}  // namespace Olvo
