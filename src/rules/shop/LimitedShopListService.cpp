/*
 * Keeps the list of timed offers, drops the ended ones when a tab reads it, and derives the
 * new-marks from it. A list comes whole in a user record or as the reply to RequestGet, which a
 * changed id in the sync data or RequestGetIfNeeds starts. Both ways end in SetEntity, which
 * replaces the record and recomputes the common mark. The timed Update raises that mark when the
 * next offers begin, but requests nothing.
 */
#include "rules/shop/LimitedShopListService.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/shop/RefetchLimit.h"

namespace Olvo {

using UserData::LimitedShopItem;
using UserData::LimitedShopList;

// The number goes out as the type of the check request, so it must stay paired with its seen flag.
LimitedShopListService::NewShopHandler LimitedShopListService::newShopHandler(&LimitedShopList::shopSeen, 1);
LimitedShopListService::NewShopHandler LimitedShopListService::newLootboxHandler(&LimitedShopList::lootBoxSeen, 2);

namespace {

struct LimitedShopState {
    Rec<LimitedShopList> entity = Rec<LimitedShopList>::New();
    bool hasNewArrival = false;
    // Set by Update so that it acts once per start; a new list or RequestGetIfNeeds clears it.
    bool nextStartTimePassed = false;
    bool isLoading = false;  // a second reply would offer again what was bought after the first
    RefetchLimit refetch;
};
ServiceState<LimitedShopState> limitedShopState;

Receives<UserData::UserData2> receiveLimitedShop(UserData2Place::LIMITED_SHOP, [](UserData::UserData2& data) {
    LimitedShopListService::SetEntity(data.limitedShopData);
});

Receives<UserData::SyncData> syncLimitedShop(SyncDataPlace::LIMITED_SHOP, [](UserData::SyncData& data) {
    if (data.limitedShopData) LimitedShopListService::SetSyncData(*data.limitedShopData);
});

TimedService timedLimitedShop(TimedPlace::LIMITED_SHOP, LimitedShopListService::Update);

// The new value is stored before the event is raised, so a listener that asks HasNewArrival gets
// it, and an unchanged value raises nothing.
void UpdateHasNewArrival() {
    LimitedShopState& state = *limitedShopState;
    const bool hasNew = !state.entity->shopSeen || !state.entity->lootBoxSeen || state.nextStartTimePassed;
    if (std::exchange(state.hasNewArrival, hasNew) != hasNew) LimitedShopListService::OnNewArrivalChanged.Raise(hasNew);
}

// A start of 0 means that no next offers are announced; without that test any time would count as
// past it.
bool HaveNextOffersBegun(int64_t now) {
    const int64_t start = limitedShopState->entity->nextShopStartTime;
    return start != 0 && now >= start;
}

bool IsLootBox(const LimitedShopItem& offer) {
    return offer.presentType == int(PresentType::LOOT_BOX_RECIPE) ||
           offer.presentType == int(PresentType::LOOT_BOX_COSTUME);
}

// IsKnown refuses the loot box kinds themselves, so the contents are checked instead: one unknown
// content hides the whole box, while an empty box passes.
bool IsKnownOffer(const LimitedShopItem& offer) {
    if (!IsLootBox(offer)) return ShopServiceItem::IsKnown(offer.presentType, offer.targetId, offer.amount);
    return std::ranges::all_of(offer.lootBoxItems, [](const auto& content) {
        return ShopServiceItem::IsKnown(content->presentType, content->targetId, content->amount);
    });
}

template <class Service>
std::vector<std::shared_ptr<Service>> GetLimitedShopItem() {
    // A reference, so the erasing below shortens the held list for both tabs, whichever of them
    // asks.
    std::vector<Rec<LimitedShopItem>>& offers = limitedShopState->entity->limitedShopList;
    const int64_t now = Clock::DeviceNow();
    if (const size_t ended = std::erase_if(offers, [now](const auto& offer) { return now >= offer->endTime; }))
        Log::Plain("Remove ", ended, " limited shops");

    std::vector<std::shared_ptr<Service>> services;
    for (const Rec<LimitedShopItem>& offer : offers)
        if (IsLootBox(*offer) == std::is_same_v<Service, LootBoxLimitedShopService> && IsKnownOffer(*offer))
            services.push_back(std::make_shared<Service>(offer));
    // Stable, so offers with the same start keep their order in the list.
    std::ranges::stable_sort(services, std::greater(), [](const auto& service) { return service->GetStartTime(); });
    return services;
}

}  // namespace

// --- New-marks ---------------------------------------------------------------------------------

bool LimitedShopListService::NewShopHandler::HasNewArrival() const { return !(*limitedShopState->entity.*seen); }

void LimitedShopListService::NewShopHandler::SetHasNewArrival(bool hasNew) {
    if (hasNew == HasNewArrival()) return;
    *limitedShopState->entity.*seen = !hasNew;
    // The tab's own event; the common mark, recomputed next, can stay up because of the other tab.
    OnNewArrivalChanged.Raise(hasNew);
    UpdateHasNewArrival();
}

void LimitedShopListService::NewShopHandler::CheckIfNotSeen() {
    if (!HasNewArrival()) return;
    // Cleared before the request, so a further call returns at the check above.
    SetHasNewArrival(false);
    Net::Api::ShopLimitedCheckApi api;
    api.type = checkType;
    api.checkedAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api);
}

bool LimitedShopListService::HasNewArrival() { return limitedShopState->hasNewArrival; }

void LimitedShopListService::Update(int64_t now) {
    if (limitedShopState->nextStartTimePassed || !HaveNextOffersBegun(now)) return;
    limitedShopState->nextStartTimePassed = true;
    UpdateHasNewArrival();
}

// --- The list ----------------------------------------------------------------------------------

void LimitedShopListService::SetEntity(Rec<LimitedShopList> entity) {
    limitedShopState->entity = std::move(entity);
    limitedShopState->nextStartTimePassed = limitedShopState->isLoading = false;
    UpdateHasNewArrival();
}

std::vector<std::shared_ptr<LimitedShopService>> LimitedShopListService::GetLimitedShopServices() {
    return GetLimitedShopItem<LimitedShopService>();
}

std::vector<std::shared_ptr<LootBoxLimitedShopService>> LimitedShopListService::GetLootBoxLimitedShopServices() {
    return GetLimitedShopItem<LootBoxLimitedShopService>();
}

void LimitedShopListService::RequestGetIfNeeds() {
    const int64_t now = Clock::DeviceNow();
    if (!HaveNextOffersBegun(now) || !limitedShopState->refetch.Pass(now)) return;
    // With the start at 0 the next call stops at HaveNextOffersBegun. If the new list again brings
    // a start that has passed, the refetch limit holds the next request back for 30 seconds.
    limitedShopState->entity->nextShopStartTime = 0;
    limitedShopState->nextStartTimePassed = false;
    RequestGet();
}

void LimitedShopListService::RequestGet() {
    if (std::exchange(limitedShopState->isLoading, true)) return;
    Net::Api::ShopLimitedShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::ShopLimitedShowApiResponse>& reply) {
        limitedShopState->isLoading = false;
        const Rec<LimitedShopList> list = reply->limitedShopData;
        if (!list) return UpdateHasNewArrival();
        // Both marks must be set before SetEntity: they compare the new flags with the old record,
        // and after the swap they would find no difference and raise no event.
        newShopHandler.SetHasNewArrival(!list->shopSeen);
        newLootboxHandler.SetHasNewArrival(!list->lootBoxSeen);
        SetEntity(list);
        OnDataUpdated.Raise();
    });
}

void LimitedShopListService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    // The id is stored first, so a repeated sync with the same id does not ask again.
    if (std::exchange(limitedShopState->entity->latestId, syncData.latestId) != syncData.latestId) RequestGet();
}

}  // namespace Olvo
