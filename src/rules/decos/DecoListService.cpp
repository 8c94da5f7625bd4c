/*
 * Counts the decorations a player owns, placed or stored, and turns what would pass the limit of
 * one kind into coins. The counts sit in decoListState, which is refilled when the DECOS part of
 * the user data arrives, and both ways of adding go through AddCommon. Stored copies have no
 * number of their own: they are the owned count less what FarmService has placed.
 */
#include "rules/decos/DecoListService.h"

#include <algorithm>

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/CountDictinaryHelper.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct DecoListState {
    Rec<UserData::DecoList> entity = Rec<UserData::DecoList>::New();
    CountDictinaryHelper decos;
};
ServiceState<DecoListState> decoListState;

Receives<UserData::UserData1> receiveDecoList(UserData1Place::DECOS, [](UserData::UserData1& data) {
    // Both fields are replaced together because the helper gets a pointer into the record that
    // entity holds.
    decoListState->entity = data.decoList;
    decoListState->decos = CountDictinaryHelper({data.decoList, &data.decoList->ownDecos}, "deco_internal_upper_limit");
});

int AddCommon(int decoId, int num) {
    // Has to be read before the update, since afterwards the count no longer tells whether this
    // kind is new.
    const bool isFirst = decoListState->decos.Count(decoId) == 0;
    const int applied = decoListState->decos.UpdateIdCount(decoId, num);
    if (isFirst && applied > 0) DecoListService::OnNewDecoAdded.Raise(decoId);
    return applied;
}

// Held at zero for a count already above the limit: 52 owned with a limit of 50 gives 0, not -2.
int GetRoom(int decoId) { return std::max(DecoListService::GetUpperLimit() - decoListState->decos.Count(decoId), 0); }

UpdatedStatus::Tells tellStoredDecos(UpdatedStatus::Number::STORED_DECO, [](int decoId) {
    return DecoListService::CountDeco(decoId) - FarmService::CountFarmDeco(decoId);
});

}  // namespace

int DecoListService::CountDeco(int decoId) { return decoListState->decos.Count(decoId); }

int DecoListService::GetUpperLimit() { return MasterDataManager::Setting.GetIntValue("deco_upper_limit"); }

void DecoListService::AddDecoOnFarm(int decoId) { AddCommon(decoId, 1); }

int DecoListService::AddUnplacedDeco(int decoId, int num, OptionalPosition screenPosition,
                                     OnReceivedPresentData onConverted) {
    // With a limit of 50, 48 owned and 5 given, 2 fit and 3 become coins. The room must be
    // measured before AddCommon raises the count.
    const int fitting = std::min(num, GetRoom(decoId));
    if (fitting < num) {
        const int coins = ConvertCoin(decoId, num - fitting);
        CoreDataService::AddCoin(coins);
        if (onConverted) onConverted(PresentType::COIN, 0, coins);
    }
    const int added = AddCommon(decoId, fitting);
    if (added > 0) OnUnplacedDecoAdded.Raise(decoId, added, screenPosition);
    return added;
}

int DecoListService::ConvertCoin(int decoId, int amount) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    const auto& setting = MasterDataManager::Setting;
    const int divisor = setting.GetIntValue("deco_to_coin_divisor");
    if (!deco || divisor <= 0) return 0;
    const int64_t worth = deco->priceCoin + int64_t(deco->priceJewel) * setting.GetJewelCoinValue();
    // A worth of 105 with a divisor of 10 gives 10 each, so three bring 30 and not 31. The product
    // is 64 bits wide and capped before it is narrowed to int.
    const int64_t one = worth / divisor;  // cut first, then multiplied
    const int coins = int(std::min<int64_t>(one * amount, INT32_MAX));
    Log::Plain("Deco ", decoId, " x ", amount, " convert to coin: ", coins);
    return coins;
}

std::pair<DecoListService::DecoCounts, int> DecoListService::ConvertAddDecoAndCoin(const DecoCounts& decos) {
    DecoCounts fitting;
    int coins = 0;
    for (const auto& [decoId, count] : decos) {
        const int added = std::min(count, GetRoom(decoId));
        if (added < count) coins += ConvertCoin(decoId, count - added);
        // An entry stays even when nothing of it fits, so the result matches the input in length
        // and order.
        fitting.emplace_back(decoId, added);
    }
    return {fitting, coins};
}

bool DecoListService::CanAddDecoForShop(int decoId, int amount) {
    // Reaching the limit exactly is allowed. A refusal also notifies UiHandler, so this is more
    // than a silent query.
    if (int64_t(CountDeco(decoId)) + amount <= GetUpperLimit()) return true;
    UiHandler::OnExceededLimit(PresentType::DECO, decoId, UiHandler::AddType::SHOP);
    return false;
}

bool DecoListService::IsCheckedDeco(int decoId) {
    const List<int32_t>& checked = decoListState->entity->checkedDecos;
    return std::find(checked.begin(), checked.end(), decoId) != checked.end();
}

void DecoListService::CheckDeco(int decoId) {
    // The local mark is set once, while the action is sent on each call.
    if (!IsCheckedDeco(decoId)) decoListState->entity->checkedDecos.push_back(decoId);
    Net::Api::DecoCheckAction action;
    action.decoIds = {decoId};
    ApiHandler::BatchUpdate(action);
}

}  // namespace Olvo
