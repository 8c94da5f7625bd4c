/*
 * Holds the player's coins, jewels, experience, level and profile fields in one shared entity and
 * changes them. Additions are cut to the room below a limit, written to the entity and then
 * announced with the new total and the applied difference. Profile settings wait for the server's
 * success before the entity changes, whereas a level-up changes it first and reports afterwards.
 * SetEntity has to run before anything is added, since it loads the limits.
 */
#include "rules/player/CoreDataService.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/api/CollectionMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/collections/NicknameListService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/BonusCampaignService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

namespace {

struct CoreDataState {
    Rec<UserData::CoreData> entity = Rec<UserData::CoreData>::New();
    // With the limits still at zero there is no room, so coins and jewels can't be added before
    // SetEntity.
    int jewelUpperLimit = 0;
    int coinUpperLimit = 0;
    int xpPoolUpperLimit = 0;
};
ServiceState<CoreDataState> coreDataState;

Receives<UserData::UserData1> receiveCoreData(UserData1Place::CORE, [](UserData::UserData1& data) {
    CoreDataService::SetEntity(data.coreData);
});

void CheckPurses() {
    // Two full purses make 2000000000, still below the largest int32_t, 2147483647.
    constexpr int MOST = 1000000000;  // two of them can still be added
    UserData::CoreData& core = *coreDataState->entity;
    for (int32_t* purse : {&core.coin, &core.jewelPaid, &core.jewelFree, &core.xp})
        *purse = std::clamp(*purse, 0, MOST);
}

// Whoever holds more than the cap keeps it.
int Room(int limit, int held) { return std::max(limit - held, 0); }

// The member pointer selects the paid or the free purse, but the room is measured by GetJewel().
// The result is what was really added and may be less than num; at zero or below nothing changes
// and no event is raised.
int AddJewel(int32_t UserData::CoreData::*purse, int num, OptionalPosition screenPosition) {
    const int applied = CoreDataService::ConvertAddJewelNum(num);
    if (applied <= 0) return applied;
    *coreDataState->entity.*purse += applied;
    CoreDataService::OnJewelCountChanged.Raise(CoreDataService::GetJewel(), applied, screenPosition);
    return applied;
}

UpdatedStatus::Tells tellXp(UpdatedStatus::Number::XP, [](int) { return CoreDataService::GetXp(); });
UpdatedStatus::Tells tellJewel(UpdatedStatus::Number::JEWEL, [](int) { return CoreDataService::GetJewel(); });
UpdatedStatus::Tells tellCoin(UpdatedStatus::Number::COIN, [](int) { return CoreDataService::GetCoin(); });

}  // namespace

void CoreDataService::SetEntity(Rec<UserData::CoreData> entity) {
    coreDataState->entity = std::move(entity);
    // The record comes from outside, so its purses are brought into range before other code
    // calculates with them.
    CheckPurses();
    coreDataState->jewelUpperLimit = MasterDataManager::Setting.GetIntValue("jewel_internal_upper_limit");
    coreDataState->coinUpperLimit = MasterDataManager::Setting.GetIntValue("coin_internal_upper_limit");
    coreDataState->xpPoolUpperLimit = MasterDataManager::Setting.GetIntValue("xp_pool_upper_limit");
}

const Rec<UserData::CoreData>& CoreDataService::GetEntity() { return coreDataState->entity; }

int CoreDataService::GetCapableCoinNum(int num) {
    // With a limit of 1000 and 990 held, 30 becomes 10; with 1200 held it becomes 0. A negative
    // num passes through unchanged, which is why AddCoin tests for values of zero and below.
    return std::min(Room(coreDataState->coinUpperLimit, GetCoin()), num);
}

int CoreDataService::AddCoin(int num, OptionalPosition screenPosition) {
    const int applied = GetCapableCoinNum(num);
    if (applied <= 0) return applied;
    coreDataState->entity->coin += applied;
    OnCoinCountChanged.Raise(GetCoin(), applied, screenPosition);
    return applied;
}

// Takes the coins without looking at the balance, unlike UseJewel, so the caller has to check it
// first. Listeners get the difference as a negative number.
void CoreDataService::UseCoin(int num) {
    coreDataState->entity->coin -= num;
    OnCoinCountChanged.Raise(GetCoin(), -num, {});
}

int CoreDataService::GetCapableJewelNum() { return Room(coreDataState->jewelUpperLimit, GetJewel()); }

int CoreDataService::ConvertAddJewelNum(int num) { return std::min(GetCapableJewelNum(), num); }

// Works out the split without adding anything. Paid jewels get the room first: with room for 50,
// paid 40 and free 30 give {40, 10}.
std::pair<int, int> CoreDataService::GetCapablePaidFreeJewelNum(int paid, int free) {
    const int room = GetCapableJewelNum();
    const int first = std::min(room, paid);
    return {first, std::min(room - first, free)};
}

int CoreDataService::AddFreeJewel(int num, OptionalPosition screenPosition) {
    return AddJewel(&UserData::CoreData::jewelFree, num, screenPosition);
}

int CoreDataService::AddPaidJewel(int num, OptionalPosition screenPosition) {
    return AddJewel(&UserData::CoreData::jewelPaid, num, screenPosition);
}

void CoreDataService::PurchaseJewel(const Master::Jewel& jewel, OptionalPosition screenPosition) {
    const int paid = ConvertAddJewelNum(jewel.jewel);
    // The paid jewels must be in the purse before the free ones are converted, because the second
    // conversion measures the room that is left. One event then covers both.
    coreDataState->entity->jewelPaid += paid;
    const int free = ConvertAddJewelNum(jewel.exJewel);
    coreDataState->entity->jewelFree += free;
    if (paid + free > 0) OnJewelCountChanged.Raise(GetJewel(), paid + free, screenPosition);
}

bool CoreDataService::CanPurchaseJewelCoin(int jewelCount, int coinCount) {
    PresentType exceeded;
    // Tests against jewel_upper_limit, a different setting from the one that caps additions; coins
    // use the same limit as AddCoin. The sums are made in 64 bits so that they can't overflow. If
    // both are exceeded, only the jewels are reported.
    if (int64_t(jewelCount) + GetJewel() > MasterDataManager::Setting.GetIntValue("jewel_upper_limit"))
        exceeded = PresentType::JEWEL_FREE;
    else if (int64_t(coinCount) + GetCoin() > coreDataState->coinUpperLimit) exceeded = PresentType::COIN;
    else return true;
    UiHandler::OnExceededLimit(exceeded, 0, UiHandler::AddType::JEWEL_SHOP);
    return false;
}

// Not a silent test: a shortage also calls OnInsuficientJewel, so ask only when the player really
// wants to spend.
bool CoreDataService::CanUseJewel(int num) {
    if (GetJewel() >= num) return true;
    OnInsuficientJewel();
    return false;
}

bool CoreDataService::UseJewel(int num) {
    if (!CanUseJewel(num)) return false;
    UserData::CoreData& core = *coreDataState->entity;
    // Paid jewels go first: with 30 paid and 50 free, a price of 40 leaves 0 paid and 40 free. The
    // check above makes sure that the free ones cover the rest.
    const int paid = std::min<int>(core.jewelPaid, num);
    core.jewelPaid -= paid;
    core.jewelFree -= num - paid;
    OnJewelCountChanged.Raise(GetJewel(), -num, {});
    return true;
}

// Applies the bonus of the kind first and the general boost to its result. A crop worth 10 becomes
// 20 with the harvest item, and a boost ratio of 50 then adds 10, giving 30. BOOST_DISABLE skips
// both steps.
int CoreDataService::CalcAddXp(int baseXp, int64_t xpAddTime, AddXPType addType, int decoId) {
    using Boost = SpecialItemService::SpecialItemId;
    int amount = baseXp;
    switch (addType) {
        case AddXPType::BOOST_DISABLE: return amount;
        case AddXPType::NONE: break;
        case AddXPType::CROP:
            if (SpecialItemService::IsUseItem(Boost::INCREMENT_CROPS_HAVEST, xpAddTime)) amount *= 2;
            break;
        case AddXPType::ANIMAL:
            if (SpecialItemService::IsUseItem(Boost::INCREMENT_ANIMAL_ACQUIRE, xpAddTime)) amount *= 2;
            break;
        case AddXPType::KITCHEN:
            if (VisitorEventService::IsStatedEvent(xpAddTime))
                amount *= VisitorEventService::GetFacilityXpMultiplier(decoId);
            break;
        case AddXPType::ORDER:
            // Only the bonus is rounded down: a bonus of 0.25 on 10 gives 2.5, so 2 is added.
            amount += int(std::floor(BonusCampaignService::GetBonusTypeValue(xpAddTime).orderXpBonus * float(amount)));
            break;
    }
    // The kinds above look at the time as it was given.
    if (xpAddTime <= 0) xpAddTime = Clock::DeviceNow();
    if (!SpecialItemService::IsUseItem(Boost::INCREMENT_GET_XP, xpAddTime)) return amount;
    const float ratio = float(MasterDataManager::Setting.GetIntValue("xp_boost_ratio")) / 100.0f;
    // The boost adds at least 1, so that small amounts gain too: a ratio of 50 on 1 would
    // otherwise round down to nothing.
    return amount + std::max(int(std::floor(ratio * float(amount))), 1);
}

int CoreDataService::GetCapableXp(int num) {
    // Below the highest level experience has no cap, since levelling up uses it; at the highest
    // level it gathers only up to the pool limit.
    return IsMaxLevel() ? std::min(Room(coreDataState->xpPoolUpperLimit, GetXp()), num) : num;
}

int CoreDataService::AddXp(int num, OptionalPosition screenPosition) {
    const int applied = GetCapableXp(num);
    if (applied > 0) {
        coreDataState->entity->xp += applied;
        OnXpChanged.Raise(GetXp(), applied, screenPosition);
    }
    Log::Plain("XP: ", GetXp());
    return applied;
}

bool CoreDataService::IsMaxLevel() { return GetLevel() >= MasterDataManager::Level.GetMaxLevel(); }

const Master::Level* CoreDataService::GetNextLevel() {
    // Null at the highest level, which CanLevelUp takes as a no.
    return IsMaxLevel() ? nullptr : MasterDataManager::Level.FindById(GetLevel() + 1);
}

bool CoreDataService::CanLevelUp() {
    const Master::Level* next = GetNextLevel();
    return next && GetXp() >= next->xp;
}

void CoreDataService::LevelUp(OptionalPosition position, std::function<void()> callback) {
    if (!CanLevelUp()) return;
    // Must be fetched before the level is raised, as GetNextLevel counts from the current level.
    // Only the price is taken off: 130 XP with a price of 100 leaves 30 for the next level.
    const Master::Level* next = GetNextLevel();
    coreDataState->entity->xp -= next->xp;
    const int level = ++coreDataState->entity->lv;
    if (next->lvupJewel > 0) AddFreeJewel(next->lvupJewel, position);

    Net::Api::LevelUpApi api;
    for (const Master::Nickname& nickname : MasterDataManager::Nickname.GetRows()) {
        if (nickname.lv != level) continue;
        // Only the first nickname row of this level is considered, and it is reported to the
        // server only if AddNickname returned true.
        if (NicknameListService::AddNickname(nickname.id, position))
            api.updatedStatusRaw = UpdatedStatus::CreateNicknames({nickname.id});
        break;
    }
    api.newLv = level;
    api.levelUpTime = Clock::DeviceNow();
    // Runs at once and without a reply during the tutorial; then the level events still go out,
    // but OnLevelUpReplied doesn't. The caller's callback comes before OnLevelChanged.
    auto onSuccess = [level, callback](const Rec<Net::Api::LevelUpApiResponse>& reply) {
        AttributionManager::SendAfLevelUpEvent(level);
        AttributionManager::SendLevelUpEvent(level);
        callback();
        OnLevelChanged.Raise(level);
        if (!reply.IsNull()) OnLevelUpReplied.Raise(*reply);
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

void CoreDataService::FarmPrivateSetting(bool enabled) {
    Net::Api::FarmPrivateApi api;
    api.isPrivate = enabled;
    // The entity changes only on success, so after a refusal it keeps the old setting.
    ApiHandler::SendQueue(
        api, [enabled] { coreDataState->entity->isFarmPrivate = enabled; }, Blocker::SHOWN);
}

void CoreDataService::SetFarmName(std::string name, std::function<void(bool)> onExcuted) {
    Net::Api::FarmRenameApi api;
    api.name = name;
    api.lang = LanguageManager::GetCurrentLang()->GetLangString();
    // Name and language are captured by value because the reply may come after this method has
    // returned.
    auto onSuccess = [name, lang = api.lang, onExcuted] {
        coreDataState->entity->name = name;
        coreDataState->entity->nameLang = lang;
        if (onExcuted) onExcuted(true);
        AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::CHANGE_NAME);
    };
    auto onError = [onExcuted](int code) {
        // A bad request is answered to the caller with false, and returning true holds back the
        // common error. Other codes are left to that error, and the caller hears nothing.
        if (code != ApiHandler::STATUS_BAD_REQUEST) return false;
        if (onExcuted) onExcuted(false);
        return true;
    };
    ApiHandler::SendQueue(api, onSuccess, onError, Blocker::SHOWN);
}

void CoreDataService::SetProfileIcon(int iconId, std::function<void()> onExcuted) {
    Net::Api::IconUpdateApi api;
    api.iconId = iconId;
    auto onSuccess = [iconId, onExcuted] {
        // Set before the event, so listeners that read the entity already find the new icon.
        coreDataState->entity->icon = iconId;
        OnIconChanged.Raise(iconId);
        if (onExcuted) onExcuted();
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

void CoreDataService::SetNickname(int nicknameId, std::function<void()> onExcuted) {
    Net::Api::NicknameUpdateApi api;
    api.nicknameId = nicknameId;
    auto onSuccess = [nicknameId, onExcuted] {
        coreDataState->entity->nickname = nicknameId;
        OnNicknameChanged.Raise(nicknameId);
        if (onExcuted) onExcuted();
    };
    ApiHandler::SendQueue(api, onSuccess, Blocker::SHOWN);
}

void CoreDataService::RefreshCoreAndItemsByTrainItemConflicted() {
    auto onSuccess = [](const Rec<Net::Api::ItemsShowApiResponse>& reply) {
        // Only the purses and the items are taken over; level, name and the other fields of the
        // entity stay. Without core data nothing is replaced, but OnCoreAndItemsRefreshed is
        // raised all the same.
        if (!reply.IsNull() && !reply->coreData.IsNull()) {
            coreDataState->entity->xp = reply->coreData->xp;
            coreDataState->entity->coin = reply->coreData->coin;
            coreDataState->entity->jewelFree = reply->coreData->jewelFree;
            coreDataState->entity->jewelPaid = reply->coreData->jewelPaid;
            CheckPurses();
            ItemListService::UpdateData(reply->items);
        }
        OnCoreAndItemsRefreshed.Raise();
    };
    ApiHandler::SendQueue(Net::Api::ItemsShowApi(), onSuccess, Blocker::SHOWN);
    // Raised right after the request is queued, without waiting for the reply.
    OnLoadTrainItemConflicted.Raise();
}

}  // namespace Olvo
