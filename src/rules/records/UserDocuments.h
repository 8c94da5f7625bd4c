/*
 * Splits the player's state into one record per document, with the parts held mostly through Rec.
 * The list services show how they are used: a receiver runs on UserData1, picks the part it needs
 * and keeps it in its state for later queries. Some parts, such as farmLikeData and
 * iapActivationData, have a counterpart in SyncData.
 */
#pragma once
// The three documents in which the server hands over the player's state at login.

#include "rules/records/BoardRecords.h"
#include "rules/records/BonusRecords.h"
#include "rules/records/CollectionRecords.h"
#include "rules/records/EventRecords.h"
#include "rules/records/InboxRecords.h"
#include "rules/records/ShopRecords.h"
#include "rules/records/SocialRecords.h"

namespace Olvo::UserData {

// The farm and everything the player owns.
struct UserData1 {
    Rec<AlbumList> albumList;
    Rec<CoreData> coreData;
    Rec<CostumeList> costumeList;
    Rec<DecoList> decoList;
    Rec<FacilityList> facilityList;
    // FarmService keeps this record and counts decorations on its tiles, while decoList also
    // includes the stored ones.
    Rec<FarmData> farmData;
    Rec<FarmLikeData> farmLikeData;
    Rec<FollowingUserData> followingUserData;
    Rec<IconList> iconList;
    // ItemListService works on the map inside this record.
    Rec<ItemList> itemList;
    Rec<NicknameList> nicknameList;
    Rec<OrderList> orderList;
    // The type is QuestList: besides the quests it holds the quest box and its points.
    Rec<QuestList> questData;
    Rec<RecipeList> recipeList;
    Rec<SpecialItemStatusData> specialItemStatusData;
    Rec<StationData> stationData;
    FIELDS(UserData1, albumList, coreData, costumeList, decoList, facilityList, farmData, farmLikeData,
           followingUserData, iconList, itemList, nicknameList, orderList, questData, recipeList, specialItemStatusData,
           stationData)
};

// Timed offers, events, shops and what was read.
struct UserData2 {
    Rec<BonusCampaign> bonusCampaign;
    Rec<DailyShopList> dailyShopData;
    Rec<DecoBonusData> decoBonusData;
    Rec<IAPActivationData> iapActivationData;
    Rec<IAPLimitedShopListData> iapLimitedShopData;
    Rec<IAPPermanentPackData> iapPermanentPackData;
    Rec<LimitedShopList> limitedShopData;
    Rec<LoginBonusData> loginBonusData;
    Rec<RequestEventData> requestEventData;
    Rec<ReviewData> reviewData;
    Rec<RewardVideosData> rewardVideoData;
    Rec<StoryData> storyData;
    Rec<VisitorEventData> visitorEventData;
    // This type and those of storyData and reviewData come from StoryRecords.h, which
    // SocialRecords.h includes.
    Rec<EventHistoryData> eventHistoryData;
    // The one part of this document that is a bare list and not a Rec.
    List<int32_t> participatedVisitorEvent;
    FIELDS(UserData2, bonusCampaign, dailyShopData, decoBonusData, iapActivationData, iapLimitedShopData,
           iapPermanentPackData, limitedShopData, loginBonusData, requestEventData, reviewData, rewardVideoData,
           storyData, visitorEventData, eventHistoryData, participatedVisitorEvent)
};

// The present box.
struct GameData {
    Rec<InboxData> inboxData;
    // Holds the same Inbox entries as inboxData, but under histories instead of details.
    Rec<InboxHistoryData> inboxHistoryData;
    FIELDS(GameData, inboxData, inboxHistoryData)
};

}  // namespace Olvo::UserData
