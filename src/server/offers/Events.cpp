/*
 * Works out the week's two events from the time alone, so that nothing about the schedule has to
 * be stored. The week number is the id and also picks the theme, the kind of visit and the
 * rotating prizes. Wishes are drawn for one player from what the farm has built, while the
 * costumes in the visit bonus are the same for everyone. Both events turn a ladder of steps into
 * rewards through GiftOf. After a wish is served, SendToTheBack keeps the queue at its length.
 */
#include "server/offers/Events.h"

#include <algorithm>
#include <vector>

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/Texts.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server::Events {

static constexpr int CHARACTERS = 5;
static constexpr int64_t WISHES_BEGIN = 4 * Calendar::DAY;
static constexpr int64_t VISIT_ENDS = 4 * Calendar::DAY;
static constexpr int64_t COUNTED_AFTER = Calendar::HOUR;

static constexpr int32_t IN_TURN = 0;  // another each week

struct Step {
    int point;
    Gift gift;
};

// Twenty minutes a day reach the last step, from the level at which the event opens: bench/LadderBench.cpp.
static const Step WISH_LADDER[] = {{15, {PresentType::COIN, 0, 100}},
                                   {30, {PresentType::ITEM, KnownItems::SPADE, 1}},
                                   {50, {PresentType::BOX, 1, 1}},
                                   {70, {PresentType::JEWEL_FREE, 0, 3}},
                                   {90, {PresentType::ITEM, KnownItems::HAMMER, 2}},
                                   {110, {PresentType::DECO, 4900002, 1}},
                                   {130, {PresentType::BOX, 3, 1}},
                                   {150, {PresentType::PROFILE_ICON, IN_TURN, 1}}};

static const Step VISIT_LADDER[] = {
    {5, {PresentType::COIN, 0, 150}},      {10, {PresentType::ITEM, KnownItems::FACTORY_BOOST, 1}},
    {16, {PresentType::BOX, 2, 1}},        {24, {PresentType::JEWEL_FREE, 0, 3}},
    {32, {PresentType::DECO, 4900005, 1}}, {42, {PresentType::ITEM, KnownItems::TRAIN_COUPON, 3}},
    {52, {PresentType::BOX, 4, 1}},        {63, {PresentType::NICKNAME, IN_TURN, 1}},
    {75, {PresentType::JEWEL_FREE, 0, 8}}};

// The titles and icons that come neither with a level nor with a new neighbour.
static std::vector<int32_t> OnlyFromEvents(PresentType type) {
    std::vector<int32_t> ids;
    if (type == PresentType::NICKNAME)
        for (const Master::Nickname& nickname : MasterDataManager::Nickname.GetRows())
            if (nickname.lv == 0) ids.push_back(nickname.id);
    if (type == PresentType::PROFILE_ICON)
        for (const Master::ProfileIcon* icon : MasterDataManager::ProfileIcon.GetValues())
            if (!icon->isDefaultIcon && std::ranges::none_of(MasterDataManager::Chara.GetValues(),
                                                             [icon](auto* chara) { return chara->iconId == icon->id; }))
                ids.push_back(icon->id);
    return ids;
}

// Titles and icons go round by week: with 7 ids, week 2900 gives 2900 % 7 = 2, the third one. If
// there are none to give, the id of the step stays.
static Gift GiftOf(const Step& step, int32_t week) {
    Gift gift = step.gift;
    if (const auto ids = OnlyFromEvents(gift.type); !ids.empty()) gift.id = ids[size_t(week) % ids.size()];
    return gift;
}

// --- Wishes ---

// Crops count as at hand: fields cost next to nothing.
static bool HasWorkplacesFor(const Master::Item& item, const UserData::FacilityList& built) {
    const auto isBuilt = [&built](const Master::Facility* row) { return built.facilities.Has(row->id); };
    const auto isAtHand = [&built](const ItemCount& material) {
        return HasWorkplacesFor(*MasterDataManager::Item.FindById(material.itemId), built);
    };
    return item.type == 1 || (std::ranges::any_of(MasterDataManager::Facility.GetByDecoId(item.decoId), isBuilt) &&
                              std::ranges::all_of(*MasterDataManager::Item.GetMaterials(item.id), isAtHand));
}

// A wish can't be turned down and holds up the queue, so it is a small one, for something that this farm can make.
static UserData::RequestEventOrder MakeWish(int charaId, int place, const Occasion& occasion,
                                            const UserData::FacilityList& built) {
    constexpr int LEVELS_TO_BUILD = 3, QUICK = 5 * 60;
    // The character stands in for the slot, so neighbours with the same counter still draw
    // separately.
    Draw draw("wish", {occasion.userId, occasion.level, charaId, occasion.counter});
    // Looks three levels back, to leave time to build the workplaces for newly unlocked items.
    // Crops pass the filter below, so Pick has something to choose from as long as one crop is
    // open at that level.
    std::vector<const Master::Item*> items = MakeableItems(std::max(1, occasion.level - LEVELS_TO_BUILD));
    std::erase_if(items, [&built](const Master::Item* one) { return !HasWorkplacesFor(*one, built); });
    const Master::Item& item = *draw.Pick(items);
    UserData::RequestEventOrder wish;
    wish.charaId = charaId;
    wish.index = place;
    wish.itemId = item.id;
    // Crops come by 2 to 5, products that take longer than QUICK singly, quicker ones by 1 or 2.
    wish.itemAmount = item.type == 1 ? draw.Range(2, 5) : item.time > QUICK ? 1 : draw.Range(1, 2);
    // Three things of 8 xp each bring 24 * 1.5 = 36.
    wish.xp = Share(int64_t(item.orderXp) * wish.itemAmount, 1.5);
    return wish;
}

// `served` is a copy, because its original leaves the queue in the first step while its index and
// character are still needed. The counter must have moved on since this character's last wish, or
// the same dice fall again.
void SendToTheBack(List<Rec<UserData::RequestEventOrder>>& queue, UserData::RequestEventOrder served,
                   const Occasion& occasion, const UserData::FacilityList& built) {
    std::erase_if(queue, [&served](const auto& wish) { return wish->index == served.index; });
    // Closes the gap, so that indexes run from 0 without holes. If 0 of five is served, 1 to 4
    // become 0 to 3, and the new wish gets the queue's size, 4.
    for (const auto& wish : queue)
        if (wish->index > served.index) wish->index--;
    queue.push_back(
        Rec<UserData::RequestEventOrder>::New(MakeWish(served.charaId, int(queue.size()), occasion, built)));
}

// Of `who` only the user and the level count; slot and counter are set here.
UserData::RequestEvent RequestEventAt(int64_t now, const Occasion& who, const UserData::FacilityList& built,
                                      const Str& lang) {
    const int32_t week = Calendar::WeekOf(now);
    UserData::RequestEvent event;
    // Text, lists and status are filled before the early return, so that an event with id 0 can be
    // read like a real one.
    event.name = "";
    event.orders = List<Rec<UserData::RequestEventOrder>>::Empty();
    event.rewards = List<Rec<UserData::RequestEventReward>>::Empty();
    event.status = Rec<UserData::RequestEventStatus>::New();
    if (now < Calendar::StartOfWeek(week) + WISHES_BEGIN) return event;

    const int number = 1 + week % 2;
    event.id = week;
    event.name = Texts::Get(TextOf("server_request_event_", number), lang);
    event.startTime = Calendar::StartOfWeek(week) + WISHES_BEGIN;
    event.endTime = Calendar::StartOfWeek(week + 1) - 1;
    event.bgImg = event.buttonImg = event.talkImg = number;
    event.talkGroupId = 500 + number;
    for (int i = 0; i < CHARACTERS; i++) {
        // The first in the queue changes weekly: in week 2903 the order is 4, 5, 1, 2, 3.
        const int charaId = 1 + (i + week) % CHARACTERS;
        // The factor leaves 999 numbers for later wishes before those of the next week begin.
        event.orders.push_back(Rec<UserData::RequestEventOrder>::New(
            MakeWish(charaId, i, {who.userId, who.level, 0, week * 1000}, built)));
    }
    int index = 0;
    for (const Step& step : WISH_LADDER) {
        const Gift gift = GiftOf(step, week);
        event.rewards.push_back(Rec<UserData::RequestEventReward>::New(
            UserData::RequestEventReward{gift.amount, index++, step.point, int(gift.type), gift.id}));
    }
    return event;
}

// --- Visits ---

static void FillBonus(UserData::BonusInfo& bonus, int32_t week, int level) {
    Draw draw("visit bonus", {0, 0, 0, week});
    std::vector<int32_t> costumes, decos;
    for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
        if (costume->groupId != 1) costumes.push_back(costume->id);
    for (const Master::Deco* deco : MasterDataManager::Deco.GetValues())
        if (deco->recipeId && deco->recipeNum == 1 && deco->unlockLv <= level + 5) decos.push_back(deco->id);
    draw.Shuffle(costumes);
    draw.Shuffle(decos);
    // Takes from the end and removes what it took, so groups A and B share nothing. When the list
    // runs short, the later group gets fewer: of two costumes, A gets one and B the other.
    const auto take = [](std::vector<int32_t>& from, size_t count) {
        auto taken = List<int32_t>::Empty();
        for (; count && !from.empty(); count--, from.pop_back()) taken.push_back(from.back());
        return taken;
    };
    bonus.costumeA = take(costumes, 1);
    bonus.costumeB = take(costumes, 2);
    bonus.decoA = take(decos, 2);
    bonus.decoB = take(decos, 3);
}

// Gives the event of the week on the days after the visit too, when results are shown; the times
// in it tell the phases apart. Only without any kinds of visit does the id stay unset, with the
// lists still there to read.
UserData::VisitorEvent VisitorEventAt(int64_t now, int level) {
    const int32_t week = Calendar::WeekOf(now);
    const auto& kinds = MasterDataManager::VisitorEvent.GetValues();
    UserData::VisitorEvent event;
    event.rewards = List<Rec<UserData::VisitorEventReward>>::Empty();
    event.receivedRewards = List<int32_t>::Empty();
    event.bonusInfo = Rec<UserData::BonusInfo>::New(UserData::BonusInfo{
        List<int32_t>::Empty(), List<int32_t>::Empty(), List<int32_t>::Empty(), List<int32_t>::Empty()});
    if (kinds.empty()) return event;

    event.id = week;
    event.type = kinds[size_t(week) % kinds.size()]->id;
    event.startTime = Calendar::StartOfWeek(week);
    // The last millisecond of Thursday in Japan.
    event.endTime = event.startTime + VISIT_ENDS - 1;
    // Stays 0 until the hour of counting is over, which is from Friday 01:00 in Japan.
    event.aggregationCompleteTime = now > event.endTime + COUNTED_AFTER ? event.endTime + COUNTED_AFTER : 0;
    event.resultAnnouncementEndTime = Calendar::StartOfWeek(week + 1) - 1;
    // These steps are numbered from 1, those of the wishes from 0.
    int no = 1;
    for (const Step& step : VISIT_LADDER) {
        const Gift gift = GiftOf(step, week);
        event.rewards.push_back(Rec<UserData::VisitorEventReward>::New(
            UserData::VisitorEventReward{gift.amount, no++, step.point, int(gift.type), gift.id}));
    }
    FillBonus(*event.bonusInfo, week, level);
    return event;
}

}  // namespace Olvo::Server::Events
