/*
 * Fills slots of the player's own trains and handles help from others: asking for it and thanking
 * for it. Each action changes the slot at once and then queues its request. Replies to a load or a
 * thank-you carry the whole train, which goes to OnLoaded; a load refused because the slot is
 * already filled goes to OnConflicted.
 */
#include "rules/station/TrainItemService.h"

#include "base/Clock.h"
#include "rules/api/StationMessages.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/ItemListService.h"
#include "rules/player/RewardVideosService.h"

namespace Olvo {

using Net::Api::StationTrainApiResponse;

TrainItemService::TrainItemService(int trainIndex, Rec<UserData::TrainItem> item, OnLoadedHandler onLoaded,
                                   std::function<void()> onConflicted)
    : TrainItemServiceBase(trainIndex), OnLoaded(std::move(onLoaded)), OnConflicted(std::move(onConflicted)) {
    // The bonus is 0 because it is paid only for helping others.
    SetData(std::move(item), 0);
}

void TrainItemService::LoadByAdVideo(int64_t watchAt, OptionalPosition screenPosition,
                                     std::function<void()> onApiSuccess) {
    AddXp(watchAt, screenPosition);
    // The 0 stands for no item used, so the request carries no item update.
    LoadCommon(LoadMethod::VIDEO, watchAt, 0, std::move(onApiSuccess));
}

// The reply may send the train away, and the slot with it: the callbacks keep what they need.
void TrainItemService::LoadCommon(LoadMethod method, int64_t time, int useItemId, std::function<void()> onApiSuccess) {
    SetStatus(TrainItemStatus::SELF_LOADED);
    Net::Api::StationLoadItemsApi api;
    api.trainIndex = trainIndex;
    api.itemIndex = data->index;
    api.method = int(method);
    api.loadedAt = time;
    if (useItemId > 0) api.updatedStatusRaw = UpdatedStatus::CreateItems({useItemId});
    const auto onSuccess = [onLoaded = OnLoaded, onApiSuccess](const Rec<StationTrainApiResponse>& reply) {
        // The train is brought up to date first, so that the caller's callback finds it in its new
        // state.
        onLoaded(reply->train);
        if (onApiSuccess) onApiSuccess();
    };
    const auto onError = [onConflicted = OnConflicted, method](int code) {
        // Only a slot that is already filled is handled here; for other codes false is returned
        // and the slot stays SELF_LOADED.
        if (code != LOAD_ERROR_CODE) return false;
        onConflicted();
        if (method == LoadMethod::VIDEO) RewardVideosService::RestoreTrainLoadTime();
        return true;
    };
    ApiHandler::SendQueue(api, onSuccess, onError, Blocker::SHOWN);
}

void TrainItemService::RequestHelp() {
    data->helpRequested = true;
    SetStatus(TrainItemStatus::WAITING_WITH_HELP);
    Net::Api::StationHelpRequestApi api;
    api.trainIndex = trainIndex;
    api.itemIndex = data->index;
    ApiHandler::SendQueue(api, nullptr, Blocker::SHOWN);
}

void TrainItemService::SendHelpReward() {
    // Both flags are needed: StatusOfSlot looks at helpRewardSent only when loaded is set, and
    // would otherwise still read HELPED.
    data->loaded = data->helpRewardSent = true;
    SetStatus(TrainItemStatus::HELP_REWARD_SENT);
    Net::Api::StationSendHelpRewardApi api;
    api.trainIndex = trainIndex;
    api.itemIndex = data->index;
    api.sentAt = Clock::DeviceNow();
    ApiHandler::SendQueue(
        api, [onLoaded = OnLoaded](const Rec<StationTrainApiResponse>& reply) { onLoaded(reply->train); },
        Blocker::SHOWN);
}

// A filled slot is never complete in this sense, however much is in stock.
bool TrainItemService::IsCompleteItem() const {
    return IsOpen() && ItemListService::CountItem(ItemId()) >= ItemCount();
}

}  // namespace Olvo
