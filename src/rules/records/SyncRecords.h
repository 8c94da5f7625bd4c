/*
 * For shops, campaigns and events only a latest id is carried, not their content. The other parts
 * bring small states directly.
 */
#pragma once
// The small document that tells what changed on the server.

#include "rules/records/ShopRecords.h"
#include "rules/records/SocialRecords.h"

namespace Olvo::UserData {

struct SyncLatestIdData {
    int32_t latestId = 0;
    FIELDS(SyncLatestIdData, latestId)
};

struct SyncHelpedTrainData {
    // A list, since more than one train can be named at once.
    List<int32_t> latestIndexes;
    FIELDS(SyncHelpedTrainData, latestIndexes)
};

struct SyncData {
    Rec<SyncLatestIdData> dailyShopData;
    Rec<SyncLatestIdData> decoBonusData;
    Rec<SyncLatestIdData> limitedShopData;
    Rec<SyncLatestIdData> iapLimitedShopData;
    Rec<SyncLatestIdData> bonusCampaignData;
    Rec<SyncLatestIdData> requestEventData;
    Rec<SyncLatestIdData> visitorEventData;
    // This record, farmLikeData and followingUserData have the same types as in the login
    // documents, so they carry the state itself and no marker.
    Rec<IAPActivationData> iapActivationData;
    Rec<FarmLikeData> farmLikeData;
    Rec<SyncHelpedTrainData> helpedTrainData;
    Rec<FollowingUserData> followingUserData;
    FIELDS(SyncData, dailyShopData, decoBonusData, limitedShopData, iapLimitedShopData, bonusCampaignData,
           requestEventData, visitorEventData, iapActivationData, farmLikeData, helpedTrainData, followingUserData)
};

}  // namespace Olvo::UserData
