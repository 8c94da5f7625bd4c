/*
 * Holds the account's bonus campaign and tells which bonus applies at a given time. A campaign
 * comes in with the account's document, or from the request that SetSyncData sends when the server
 * names another id; both ways end in SetEntity. Update compares the type in force with the last
 * one and raises OnChanged when a campaign starts, ends or is replaced by one of another type.
 * Deliveries ask GetBonusTypeValue with their own time and so don't depend on the last Update.
 */
#include "rules/orders/BonusCampaignService.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/TimedServices.h"
#include "rules/api/BonusMessages.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

struct BonusCampaignState {
    Rec<UserData::BonusCampaign> entity;
    int knownType = 0;  // the entity's, or 0 for one that this game doesn't know
    int currentBonusType = 0;
    // True from sending a request until its reply, so that repeated syncs don't queue more.
    bool request = false;
};
ServiceState<BonusCampaignState> bonusCampaignState;

Receives<UserData::UserData2> receiveBonusCampaign(
    UserData2Place::BONUS_CAMPAIGN,
    [](UserData::UserData2& data) {
        bonusCampaignState->request = false;
        BonusCampaignService::SetEntity(data.bonusCampaign);
    },
    [](UserData::UserData2& data) {
        // While the tutorial holds the campaign back, entity is null and the document keeps its
        // own.
        if (!bonusCampaignState->entity.IsNull()) data.bonusCampaign = bonusCampaignState->entity;
    });

Receives<UserData::SyncData> sync(SyncDataPlace::BONUS_CAMPAIGN, [](UserData::SyncData& data) {
    if (!data.bonusCampaignData.IsNull()) BonusCampaignService::SetSyncData(*data.bonusCampaignData);
});

TimedService timedBonusCampaign(TimedPlace::BONUS_CAMPAIGN, BonusCampaignService::Update);

}  // namespace

// The bonuses are fractions that come on top of the base amount: type 5 adds half to both. An
// unknown type gives the same empty value as 0, but leaves a warning.
BonusTypeValue BonusTypeValue::Create(int type) {
    switch (type) {
        case 0: return {};
        case 1: return {true, 0.5f, 0};
        case 2: return {true, 0, 0.5f};
        case 3: return {true, 1, 0};
        case 4: return {true, 0, 1};
        case 5: return {true, 0.5f, 0.5f};
        case 6: return {true, 1, 1};
        default: Log::Warning("Invalid bonus campaign type ", type); return {};
    }
}

void BonusCampaignService::SetEntity(Rec<UserData::BonusCampaign> entity) {
    // No campaign applies during the tutorial. The record is captured and goes through SetEntity
    // again once the tutorial has finished.
    if (TutorialService::IsProcessing()) {
        bonusCampaignState->entity = nullptr;
        bonusCampaignState->knownType = 0;
        TutorialService::OnFinished.Always([entity] { SetEntity(entity); });
        return;
    }
    // Types 1 to 6 all set isOrderBonus, so it serves as the test for a known type. A type 9 is
    // stored as 0, and its warning is logged here once instead of in each Update.
    bonusCampaignState->knownType = BonusTypeValue::Create(entity->type).isOrderBonus ? entity->type : 0;
    bonusCampaignState->entity = std::move(entity);
    Update(Clock::DeviceNow());
}

int BonusCampaignService::GetCurrentBonusType() { return bonusCampaignState->currentBonusType; }

int BonusCampaignService::GetBonusType(int64_t now) {
    const Rec<UserData::BonusCampaign>& campaign = bonusCampaignState->entity;
    // The start belongs to the campaign, the end doesn't: from 1000 to 2000, the time 1999 still
    // counts and 2000 gives 0.
    return campaign->startTime <= now && now < campaign->endTime ? bonusCampaignState->knownType : 0;
}

BonusTypeValue BonusCampaignService::GetBonusTypeValue(int64_t now) {
    return BonusTypeValue::Create(GetBonusType(now));
}

bool BonusCampaignService::IsNew() {
    return bonusCampaignState->currentBonusType > 0 && !bonusCampaignState->entity->campaignSeen;
}

int64_t BonusCampaignService::GetEndTime() { return bonusCampaignState->entity->endTime; }

void BonusCampaignService::Update(int64_t now) {
    const int type = GetBonusType(now);
    if (type == bonusCampaignState->currentBonusType) return;
    bonusCampaignState->currentBonusType = type;
    OnChanged.Raise(type);
}

void BonusCampaignService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    if (bonusCampaignState->request || bonusCampaignState->entity->id == syncData.latestId) return;
    bonusCampaignState->request = true;
    Net::Api::BonusCampaignShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::BonusCampaignShowResponse>& reply) {
        // Cleared before the reply is looked at, so that an empty one lets the next sync ask
        // again.
        bonusCampaignState->request = false;
        if (!reply.IsNull() && !reply->bonusCampaign.IsNull()) SetEntity(reply->bonusCampaign);
    });
}

}  // namespace Olvo
