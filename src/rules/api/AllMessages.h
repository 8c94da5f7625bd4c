/*
 * Gathers the message types into two compile-time lists, AllRequests and AllBatchActions, over
 * which code can run the same step for each type with ForEach. Responses are not listed: they are
 * reached through the Response that a request names, so TitleIDShowApiResponse, which no request
 * names, is not reached this way. A new request needs its struct in one of the headers and its
 * name in the list. Nothing here notices a type that was left out; ForEach just does not visit it.
 */
#pragma once
// All messages together, for those few who treat them alike (their JSON forms, the server, tests).

#include "rules/api/AccountMessages.h"
#include "rules/api/BonusMessages.h"
#include "rules/api/CollectionMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/api/FishingMessages.h"
#include "rules/api/InboxMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/api/ProductionMessages.h"
#include "rules/api/PurchaseMessages.h"
#include "rules/api/QuestMessages.h"
#include "rules/api/RequestEventMessages.h"
#include "rules/api/ShopMessages.h"
#include "rules/api/SocialMessages.h"
#include "rules/api/StationMessages.h"
#include "rules/api/StoryMessages.h"
#include "rules/api/VisitorEventMessages.h"
#include "rules/net/BatchActions.h"

namespace Olvo::Net::Api {

// Holds types only, no objects. ForEach folds over the comma operator, so the calls run one after
// another in the listed order: Types<LoginApi, SyncApi> calls each for LoginApi, then for SyncApi,
// and an empty list calls nothing. The type is given explicitly because the call has no argument
// to deduce it from. One and the same callable serves all calls, so what it captures can add up
// over the list. Its body is compiled once for each type and may use only what all of them have.
template <class... Type>
struct Types {
    // ForEach([&]<class Type>() { ... })
    template <class Each>
    static void ForEach(Each&& each) {
        (each.template operator()<Type>(), ...);
    }
};

using AllRequests =
    Types<ProductionAnimalExpandApi, ProductionFactoryExpandApi, ProductionFacilityCreateApi,
          ProductionFacilityCompleteApi, ProductionFacilityShortenApi, ProductionFacilityShortenByVideoApi,
          SpecialItemUseApi, QuestCancelApi, QuestReceiveApi, QuestShortenLock, QuestVideoWatchApi, ShopDailyShowApi,
          ShopDailyBuyApi, ShopLimitedShowApi, ShopLimitedBuyApi, ShopLimitedCheckApi, ShopPermanentBuyApi,
          RequestEventShowApi, RequestEventDeliverApi, VisitorEventShowApi, VisitorEventStartApi,
          VisitorEventStatusShowApi, VisitorEventFollowShowApi, VisitorEventTopShowApi, VisitorEventReceiveApi,
          SocialCountShowApi, SocialFarmShowApi, SocialProfileShowApi, RecentlyUserShowApi, FollowApi, UnfollowApi,
          FollowingShowApi, FollowersShowApi, FarmLikeApi, StationShowApi, StationBuildStartApi, StationBuildShortenApi,
          StationBuildCompleteApi, StationAddTrainApi, StationLoadItemsApi, StationHelpRequestApi, StationHelpLoadApi,
          StationSendHelpRewardApi, StationShortenTrainArrivalApi, StationReceiveRewardApi, NikakudoriShowApi,
          NikakudoriStartApi, NikakudoriShortenApi, NikakudoriEndApi, OrderDeliverApi, OrderCancelApi,
          OrderVideoRefresh, OrderShorten, InboxShowApi, InboxHistoryApi, InboxReceiveApi, IAPJewelAndroidApi,
          IAPJewelIOSApi, IAPJewelDebugApi, IAPPermanentAndroidApi, IAPPermanentIOSApi, IAPPermanentDebugApi,
          IAPLimitedAndroidApi, IAPLimitedIOSApi, IAPLimitedDebugApi, IAPPendingReciptApi, IAPLimitedShowApi,
          IAPLimitedCheckApi, FarmExpandApi, FarmPrivateApi, FarmRenameApi, WatchFarmRewardVideoApi, ItemsShowApi,
          LevelUpApi, WarehouseExpandApi, LoginBonusReceiveApi, LoginBonusShowApi, BonusCampaignShowApi,
          DecoBonusShowApi, CostumeCheckApi, CostumeUpdateApi, IconCheckApi, IconUpdateApi, NicknameCheckApi,
          NicknameUpdateApi, StoriesInit, GeneralStoryCompleApi, EventStoryCompleteApi, EventHistoryShowApi,
          CreateUserApi, CreateSessionApi, LoginApi, ShowMasterJsonApi, ShowUserData1Api, ShowUserData2Api,
          AssetsMetaDataShowApi, SyncApi, ModelChangeShowApi, ModelChangeChangeApi, ReviewCheckApi>;

using AllBatchActions = Types<DecoCreatePutAction, DecoPutAction, DecoMoveAction, DecoStoreAction, FieldPutAction,
                              PlantCreateAction, PlantHarvestAction, PlantShortenAction, AnimalStartAction,
                              AnimalAcquireAction, AnimalShortenAction, FactoryStartAction, FactoryAcquireAction,
                              FactoryShortenAction, ItemSellAction, AlbumCheckAction, DecoCheckAction>;

}  // namespace Olvo::Net::Api
