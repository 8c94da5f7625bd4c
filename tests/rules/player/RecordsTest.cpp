#include <gtest/gtest.h>

#include "../Filled.h"
#include "rules/records/Asset.h"
#include "rules/records/DeviceRecords.h"
#include "rules/records/ReceiptRecords.h"
#include "rules/records/UserDocuments.h"

namespace Olvo::UserData {

TEST(Records, KeepEveryMemberOnTheirWay) {
    ExpectKeepsEveryMember<UserData1>("UserData1");
    ExpectKeepsEveryMember<UserData2>("UserData2");
    ExpectKeepsEveryMember<GameData>("GameData");
    ExpectKeepsEveryMember<LocalSaveData>("LocalSaveData");
    ExpectKeepsEveryMember<DevelopSettingData>("DevelopSettingData");
    ExpectKeepsEveryMember<IAPReceipt>("IAPReceipt");
    ExpectKeepsEveryMember<IAPAndroidPayload>("IAPAndroidPayload");
    ExpectKeepsEveryMember<IAPAndroidJson>("IAPAndroidJson");
}

// The server's documents and the device's save are read by name, so their exact text is a contract.
TEST(Records, HaveTheirText) {
    EXPECT_EQ(JsonUtil::ToJson(FacilityData()),
              R"({"cropId":0,"cropStartTime":0,"cropEndTime":0,"buildStartTime":0,"buildEndTime":0,)"
              R"("buildCompleted":false,"slotExpansionCount":0,"showcases":[],"slots":null})");
    EXPECT_EQ(JsonUtil::ToJson(SpecialItemStatusData()), R"({"statusList":{}})");
    EXPECT_EQ(JsonUtil::ToJson(SpecialItemStatus()), R"({"endTime":0,"itemId":0,"startTime":0,"isUsed":false})");
    EXPECT_EQ(JsonUtil::ToJson(CostumeList()), R"({"newCostumes":[],"ownCostumes":[],"selectedCostumes":[]})");
    EXPECT_EQ(JsonUtil::ToJson(IconList()), R"({"newIcons":null,"ownIcons":null})");
    EXPECT_EQ(JsonUtil::ToJson(FarmLikeData()), R"({"userIds":[]})");
    EXPECT_EQ(JsonUtil::ToJson(StoryData()), R"({"eventStories":null,"generalStories":[]})");
    EXPECT_EQ(JsonUtil::ToJson(GameData{Rec<InboxData>::New(), Rec<InboxHistoryData>::New()}),
              R"({"inboxData":{"details":[]},"inboxHistoryData":{"histories":[]}})");
    EXPECT_EQ(JsonUtil::ToJson(LocalSaveData()),
              R"({"userId":0,"uuid":null,"lang":"JA","fieldCompletedNotificationDisabled":false,)"
              R"("milkCompletedNotificationDisabled":false,"eggCompletedNotificationDisabled":false,)"
              R"("factoryCompletedNotificationDisabled":false,"trainArrivedNotificationDisabled":false,)"
              R"("bgmVolume":1,"seVolume":1,"noticeLastAccessed":0,"noticeLastModified":0})");

    FacilityList facilities;
    facilities.facilities[12] = Rec<FacilityData>::New();
    facilities.facilities[3] = nullptr;
    EXPECT_EQ(JsonUtil::ToJson(facilities).substr(0, 27), R"({"facilities":{"12":{"cropI)");
}

TEST(Records, KeepTheirStartValuesWhereADocumentIsSilent) {
    const Rec<SocialFarmData> farm = JsonUtil::ToObject<SocialFarmData>("{}");
    EXPECT_TRUE(farm->coreData.IsNull());
    EXPECT_FALSE(farm->selectedCostumes.IsNull());
    EXPECT_TRUE(JsonUtil::ToObject<FacilityData>(R"({"showcases":null})")->showcases.IsNull());
    EXPECT_EQ(JsonUtil::ToObject<LocalSaveData>(R"({"lang":2})")->lang, Lang::ZH_TW);
    EXPECT_EQ(JsonUtil::ToObject<Asset>(R"({"crc":4294967295})")->crc, UINT32_MAX);
}

}  // namespace Olvo::UserData
