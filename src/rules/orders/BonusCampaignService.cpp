#include "rules/orders/BonusCampaignService.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "rules/Services.h"
#include "rules/api/BonusMessages.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

struct State {
    Rec<UserData::BonusCampaign> entity;
    int currentBonusType = 0;
    bool request = false;
};
ServiceState<State> state;

Receives<UserData::UserData2> receive(
    UserData2Place::BONUS_CAMPAIGN,
    [](UserData::UserData2& data) {
        state->request = false;
        BonusCampaignService::SetEntity(data.bonusCampaign);
    },
    [](UserData::UserData2& data) {
        if (!state->entity.IsNull()) data.bonusCampaign = state->entity;
    });

Receives<UserData::SyncData> sync(SyncDataPlace::BONUS_CAMPAIGN, [](UserData::SyncData& data) {
    if (!data.bonusCampaignData.IsNull()) BonusCampaignService::SetSyncData(*data.bonusCampaignData);
});

}  // namespace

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
    if (TutorialService::IsProcessing()) {
        state->entity = nullptr;
        TutorialService::OnFinished.Always([entity] { SetEntity(entity); });
        return;
    }
    state->entity = std::move(entity);
    Update(Clock::DeviceNow());
}

int BonusCampaignService::GetCurrentBonusType() { return state->currentBonusType; }

int BonusCampaignService::GetBonusType(int64_t now) {
    const Rec<UserData::BonusCampaign>& campaign = state->entity;
    return campaign->startTime <= now && now < campaign->endTime ? campaign->type : 0;
}

BonusTypeValue BonusCampaignService::GetBonusTypeValue(int64_t now) {
    return BonusTypeValue::Create(GetBonusType(now));
}

bool BonusCampaignService::IsNew() { return state->currentBonusType > 0 && !state->entity->campaignSeen; }

int64_t BonusCampaignService::GetEndTime() { return state->entity->endTime; }

void BonusCampaignService::Update(int64_t now) {
    const int type = GetBonusType(now);
    if (type == state->currentBonusType) return;
    state->currentBonusType = type;
    OnChanged.Raise(type);
}

void BonusCampaignService::SetSyncData(const UserData::SyncLatestIdData& syncData) {
    if (state->request || state->entity->id == syncData.latestId) return;
    state->request = true;
    Net::Api::BonusCampaignShowApi api;
    api.getAt = Clock::DeviceNow();
    ApiHandler::SendQueue(api, [](const Rec<Net::Api::BonusCampaignShowResponse>& reply) {
        state->request = false;
        if (!reply.IsNull() && !reply->bonusCampaign.IsNull()) SetEntity(reply->bonusCampaign);
    });
}

}  // namespace Olvo
