/*
 * Works out which bonuses run at a given time: login campaigns, order bonuses and deco bonuses.
 * The last two depend on the time and master data alone, so nothing is stored for them. Login
 * campaigns live in the account's data, where TurnLoginBonuses thins out the ended ones and then
 * has Offer add or renew the current ones. The cleaning comes first, as Offer fills in the gifts
 * again for a campaign that turns out to be still running.
 */
#include "server/offers/Bonuses.h"

#include <algorithm>

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/Texts.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Bonuses {

// The position is the day: the first gift is for day 1. A new entry in the middle would move the
// gifts of those who are halfway through.
static const Gift FIRST_WEEK[] = {{PresentType::COIN, 0, 100},     {PresentType::ITEM, KnownItems::SPADE, 1},
                                  {PresentType::JEWEL_FREE, 0, 3}, {PresentType::ITEM, KnownItems::HAMMER, 1},
                                  {PresentType::BOX, 1, 1},        {PresentType::ITEM, KnownItems::CROP_BOOST, 1},
                                  {PresentType::DECO, 4900001, 1}};

static const Gift EACH_MONTH[] = {{PresentType::COIN, 0, 50},
                                  {PresentType::ITEM, KnownItems::SPADE, 1},
                                  {PresentType::JEWEL_FREE, 0, 1},
                                  {PresentType::COIN, 0, 100},
                                  {PresentType::ITEM, KnownItems::HAMMER, 1},
                                  {PresentType::JEWEL_FREE, 0, 2},
                                  {PresentType::ITEM, KnownItems::TRAIN_COUPON, 1},
                                  {PresentType::BOX, 2, 1},
                                  {PresentType::ITEM, KnownItems::XP_BOOST, 1},
                                  {PresentType::JEWEL_FREE, 0, 5}};

static constexpr int FIRST_WEEK_ID = 1;
static constexpr int FIRST_WEEK_DAYS = 30;  // time enough to miss some
static constexpr int STAMP_DAYS = 28;

template <size_t N>
static void Offer(UserData::LoginBonusData& data, const Gift (&gifts)[N], UserData::LoginBonus campaign, int64_t now) {
    // Both ends belong to the campaign, which is why the end times of login campaigns are a
    // millisecond before the next day.
    if (now < campaign.startTime || now > campaign.endTime) return;
    campaign.loginBonusItems = List<Rec<UserData::LoginBonusItem>>::Empty();
    int day = 1;
    for (const Gift& gift : gifts)
        campaign.loginBonusItems.push_back(
            Rec<UserData::LoginBonusItem>::New(UserData::LoginBonusItem{day++, gift.amount, gift.id, int(gift.type)}));
    for (const auto& known : data.loginBonuses)
        if (known->id == campaign.id) {
            // The gifts and texts are made anew, but what the player has received is carried over.
            // Without it, each login would start the campaign from its first gift.
            campaign.receivedCount = known->receivedCount;
            campaign.lastReceivedAt = known->lastReceivedAt;
            campaign.endTime = std::max(campaign.endTime, known->endTime);  // the day of the account may have moved
            *known = std::move(campaign);
            return;
        }
    data.loginBonuses.push_back(Rec<UserData::LoginBonus>::New(std::move(campaign)));
}

void TurnLoginBonuses(UserData::LoginBonusData& data, int64_t createdAt, const Str& lang, int64_t now) {
    constexpr auto KEPT = 5;  // with their counts: a wrong clock may have ended them before their time
    auto& campaigns = data.loginBonuses;
    campaigns.SetGiven();
    const auto isOver = [now](const auto& campaign) { return now > campaign->endTime; };
    // The first week is never given twice, whatever day the clock shows.
    const auto mayGo = [&isOver](const auto& campaign) { return isOver(campaign) && campaign->id != FIRST_WEEK_ID; };
    // There is always one to erase: with more than five over, at most one is the first week. The
    // search runs from the front, so those added earliest go first.
    for (auto over = std::ranges::count_if(campaigns, isOver); over > KEPT; over--)
        campaigns.erase(std::ranges::find_if(campaigns, mayGo));
    for (const auto& campaign : campaigns)
        if (isOver(campaign)) campaign->loginBonusItems.clear();

    UserData::LoginBonus first;
    first.id = FIRST_WEEK_ID;
    first.imageID = 1;
    first.title = Texts::Get("server_loginbonus_title_1", lang);
    first.startTime = Calendar::StartOfDay(Calendar::DayOf(createdAt));
    // For an account made on day 10, the campaign runs from the start of day 10 to the last
    // millisecond of day 39.
    first.endTime = first.startTime + FIRST_WEEK_DAYS * Calendar::DAY - 1;
    Offer(data, FIRST_WEEK, first, now);

    if (now < first.startTime + Calendar::WEEK) return;  // one at a time for newcomers
    // Rounds are counted from day 0 and are the same for all accounts, whenever they began. Day
    // 19700 is in round 703, which has the id 803 and runs from day 19684 to 19711. Who comes in
    // the middle has only the days that remain.
    const int32_t round = Calendar::DayOf(now) / STAMP_DAYS;
    UserData::LoginBonus stamps;
    stamps.id = 100 + round;
    stamps.imageID = 2;
    stamps.title = Texts::Get("server_loginbonus_title_2", lang);
    stamps.startTime = Calendar::StartOfDay(round * STAMP_DAYS);
    stamps.endTime = Calendar::StartOfDay((round + 1) * STAMP_DAYS) - 1;
    Offer(data, EACH_MONTH, stamps, now);
}

UserData::BonusCampaign OrderBonusAt(int64_t now) {
    const int32_t day = Calendar::DayOf(now);
    const int weekday = int((now - Calendar::StartOfWeek(Calendar::WeekOf(now))) / Calendar::DAY);
    UserData::BonusCampaign campaign;
    // Days count from 0 at the start of the week, so these are the third and the sixth. On other
    // days the campaign goes back as it was constructed.
    if (weekday != 2 && weekday != 5) return campaign;
    campaign.id = day;
    // From 1 to 6 by the day number, not by the weekday: day 19700 leaves 2 and gets type 3.
    campaign.type = 1 + day % 6;
    campaign.startTime = Calendar::StartOfDay(day);
    campaign.endTime = Calendar::StartOfDay(day + 1);
    return campaign;
}

// Half of the six are kinds that a beginner can have, for the list is everybody's.
UserData::DecoBonusData DecoBonusAt(int64_t now) {
    constexpr int FIRST_LEVELS = 4, FOR_BEGINNERS = 3;
    const int32_t week = Calendar::WeekOf(now);
    UserData::DecoBonusData data;
    data.decoBonusBase = Rec<UserData::DecoBonusBase>::New();
    data.items = List<Rec<UserData::DecoBonusItem>>::Empty();
    // Every other week has no bonus: the base and the list are there, but the list is empty.
    if (week % 2) return data;
    data.decoBonusBase->id = week;
    data.decoBonusBase->startTime = Calendar::StartOfWeek(week);
    data.decoBonusBase->endTime = Calendar::StartOfWeek(week + 1) - 1;

    // Only the week goes into the draw. A user id here would give players different lists.
    Draw draw("deco bonus", {0, 0, 0, week});
    std::vector<const Master::Deco*> decos;
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (deco->recipeId && deco->recipeNum == 1) decos.push_back(deco);
    draw.Shuffle(decos);
    // Shuffled first, then split: the stable partition keeps the drawn order within both groups,
    // with the beginners' decos in front.
    const auto later = std::stable_partition(decos.begin(), decos.end(),
                                             [](const Master::Deco* deco) { return deco->unlockLv <= FIRST_LEVELS; });
    // With 8 for beginners and 20 others, five of the 8 go, and the first six are then three of
    // each. With only 2 for beginners, four others fill up the list.
    if (later - decos.begin() > FOR_BEGINNERS) decos.erase(decos.begin() + FOR_BEGINNERS, later);
    // The first and the fourth get 10, the rest 5. With three beginners' decos in front, each
    // group has one of the higher ones. Fewer than six decos make a shorter list.
    for (size_t i = 0; i < 6 && i < decos.size(); i++)
        data.items.push_back(
            Rec<UserData::DecoBonusItem>::New(UserData::DecoBonusItem{decos[i]->id, i % FOR_BEGINNERS ? 5 : 10}));
    return data;
}

}  // namespace Olvo::Server::Bonuses
