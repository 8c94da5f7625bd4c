#include "rules/net/AbstractApi.h"

#include "base/DateTimeUtil.h"
#include "rules/net/AbstractBatchAction.h"
#include "rules/net/UpdatedStatus.h"
#if __has_include("rules/userdata/LocalSaveDataService.h")
#include "rules/userdata/LocalSaveDataService.h"
#define OLVO_SAVE 1
#endif

namespace Olvo {

void AbstractApi::BeforeCreateJson() { t = DateTimeUtil::DeviceUnixTime(); }

void AbstractUserIdApi::BeforeCreateJson() {
    Base::BeforeCreateJson();
#if OLVO_SAVE
    userId = LocalSaveDataService::GetUserId();
#endif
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
