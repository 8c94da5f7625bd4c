#include "rules/net/AbstractApi.h"

#include "base/DateTimeUtil.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/net/AbstractBatchAction.h"
#include "rules/net/UpdatedStatus.h"

namespace Olvo {

void AbstractApi::BeforeCreateJson() { t = DateTimeUtil::DeviceUnixTime(); }

void AbstractUserIdApi::BeforeCreateJson() {
    Base::BeforeCreateJson();
    userId = LocalSaveDataService::GetUserId();
}

// The text itself stays behind, only its digest travels.
static void Stamp(Str& updatedStatus, Str& updatedStatusRaw) {
    if (updatedStatusRaw.IsNull()) updatedStatusRaw = UpdatedStatus::CreateDefault();
    updatedStatus = UpdatedStatus::CreateHash(updatedStatusRaw);
    updatedStatusRaw.SetNull();
}

void AbstractUpdatedStatusApi::BeforeCreateJson() {
    Base::BeforeCreateJson();
    Stamp(updatedStatus, updatedStatusRaw);
}

void AbstractBatchAction::BeforeCreateJson() { t = DateTimeUtil::DeviceUnixTime(); }

void UpdatedStatusAction::BeforeCreateJson() {
    Base::BeforeCreateJson();
    Stamp(updatedStatus, updatedStatusRaw);
}

}  // namespace Olvo
