/*
 * Fills a slot on another player's train and tells the server about it. The base class takes the
 * payment and adds the experience, then calls LoadCommon, which signs the slot with the player's
 * details before the request is queued. If the server answers LOAD_ERROR_CODE, TakeBackHelp turns
 * the slot into one loaded by its owner.
 */
#include "rules/station/SocialTrainItemService.h"

#include "rules/api/StationMessages.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

SocialTrainItemService::SocialTrainItemService(int userId, int trainIndex, Rec<UserData::TrainItem> item, int xpBonus)
    : TrainItemServiceBase(trainIndex), targetUserId(userId) {
    SetData(std::move(item), xpBonus);
}

// The status must be tested too: TakeBackHelp leaves the player's id in helperId, and only
// SELF_LOADED makes the answer false then.
bool SocialTrainItemService::HelpedMySelf() const {
    return IsLoadedByHelper() && data->helperId == CoreDataService::GetEntity()->userId;
}

void SocialTrainItemService::LoadCommon(LoadMethod method, int64_t time, int useItemId,
                                        std::function<void()> onApiSuccess) {
    SignAsHelper();
    Net::Api::StationHelpLoadApi api;
    api.targetUserId = targetUserId;
    api.trainIndex = trainIndex;
    api.itemIndex = data->index;
    api.method = int(method);
    api.updatedAt = api.loadedAt = time;
    if (useItemId > 0) api.updatedStatusRaw = UpdatedStatus::CreateItems({useItemId});
    const auto onSuccess = [onApiSuccess] {
        if (onApiSuccess) onApiSuccess();
    };
    // Holds a shared pointer so that the slot outlives the visit until the reply; other error
    // codes leave it signed.
    const auto onError = [self = std::static_pointer_cast<SocialTrainItemService>(shared_from_this())](int code) {
        if (code == LOAD_ERROR_CODE) self->TakeBackHelp();
        return code == LOAD_ERROR_CODE;
    };
    ApiHandler::SendQueue(api, onSuccess, onError, Blocker::SHOWN);
}

void SocialTrainItemService::SignAsHelper() {
    const UserData::CoreData& me = *CoreDataService::GetEntity();
    data->helperId = me.userId;
    data->helperName = me.name;
    data->helperLang = me.nameLang;
    data->helperProfileIconId = me.icon;
    data->helpCompleted = true;
    SetStatus(TrainItemStatus::HELPED);
}

// Somebody else was quicker.
void SocialTrainItemService::TakeBackHelp() {
    // The flags are set to match SELF_LOADED. Experience and goods were already booked before the
    // reply, hence the refresh below.
    data->loaded = true;
    data->helpCompleted = false;
    SetStatus(TrainItemStatus::SELF_LOADED);
    CoreDataService::RefreshCoreAndItemsByTrainItemConflicted();
}

}  // namespace Olvo
