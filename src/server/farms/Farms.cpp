#include "server/farms/Farms.h"

#include <algorithm>

#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "server/Counters.h"
#include "server/Texts.h"
#include "server/farms/Boards.h"
#include "server/farms/FarmPlan.h"
#include "server/farms/Visitors.h"
#include "server/offers/Bonuses.h"
#include "server/offers/Calendar.h"
#include "server/offers/Events.h"
#include "server/offers/Shops.h"
#include "server/offers/Trains.h"

namespace Olvo::Server::Farms {

using namespace UserData;

static constexpr int GROWN_LEVEL = 12;
static constexpr int CROWD = 5000;

// --- Empty documents ---

static void Blank(Account& account) {
    const auto none = [] { return List<int32_t>::Empty(); };
    UserData1& farm = *(account.farm = Rec<UserData1>::New());
    farm.albumList = Rec<AlbumList>::New(AlbumList{none()});
    farm.coreData = Rec<CoreData>::New();
    farm.costumeList = Rec<CostumeList>::New();
    farm.decoList = Rec<DecoList>::New(DecoList{none(), Map<int32_t>::Empty()});
    farm.facilityList = Rec<FacilityList>::New(FacilityList{Map<Rec<FacilityData>>::Empty()});
    farm.farmData = Rec<FarmData>::New(FarmData{none(), List<Rec<TileData>>::Empty()});
    farm.farmLikeData = Rec<FarmLikeData>::New();
    farm.followingUserData = Rec<FollowingUserData>::New();
    farm.iconList = Rec<IconList>::New(IconList{none(), none()});
    farm.itemList = Rec<ItemList>::New(ItemList{Map<int32_t>::Empty()});
    farm.nicknameList = Rec<NicknameList>::New(NicknameList{none(), none()});
    farm.orderList = Rec<OrderList>::New(OrderList{List<Rec<OrderData>>::Empty()});
    farm.questData =
        Rec<QuestList>::New(QuestList{1, 0, List<Rec<RecipeCount>>::Empty(), List<Rec<QuestData>>::Empty()});
    farm.recipeList = Rec<RecipeList>::New(RecipeList{none(), Map<int32_t>::Empty()});
    farm.specialItemStatusData = Rec<SpecialItemStatusData>::New();
    farm.stationData = Rec<StationData>::New(StationData{Rec<StationUnlockData>::New(), List<Rec<TrainData>>::Empty()});

    UserData2& offers = *(account.offers = Rec<UserData2>::New());
    offers.dailyShopData = Rec<DailyShopList>::New();
    offers.iapActivationData = Rec<IAPActivationData>::New(IAPActivationData{true});
    offers.iapLimitedShopData = Rec<IAPLimitedShopListData>::New();
    offers.iapPermanentPackData = Rec<IAPPermanentPackData>::New(IAPPermanentPackData{List<Str>::Empty()});
    offers.limitedShopData = Rec<LimitedShopList>::New();
    offers.loginBonusData = Rec<LoginBonusData>::New();
    offers.requestEventData = Rec<RequestEventData>::New();
    offers.reviewData = Rec<ReviewData>::New();
    offers.rewardVideoData = Rec<RewardVideosData>::New(RewardVideosData{true});
    offers.storyData = Rec<StoryData>::New(StoryData{List<Rec<EventStories>>::Empty(), none()});
    offers.visitorEventData = Rec<VisitorEventData>::New(VisitorEventData{nullptr, Rec<VisitorEventStatus>::New()});
    offers.eventHistoryData = Rec<EventHistoryData>::New(EventHistoryData{Rec<EventHistory>::New()});
    offers.participatedVisitorEvent = none();

    account.inbox = Rec<GameData>::New(GameData{Rec<InboxData>::New(), Rec<InboxHistoryData>::New()});
    account.own = Rec<OwnState>::New();
}

static void Introduce(Account& account, const Str& lang) {
    CoreData& core = *account.farm->coreData;
    core.userId = account.userId;
    core.name = Texts::Get("server_farm_new", lang);
    core.nameLang = lang;
    core.warehouseId = 1;
    for (const Master::ProfileIcon* icon : MasterDataManager::ProfileIcon.GetValues())
        if (icon->isDefaultIcon) account.farm->iconList->ownIcons.push_back(icon->id);
    core.icon = account.farm->iconList->ownIcons.empty() ? 0 : account.farm->iconList->ownIcons[0];
    for (const Master::Costume* costume : MasterDataManager::Costume.GetValues())
        if (costume->groupId == 1) account.farm->costumeList->ownCostumes.push_back(costume->id);
    account.farm->costumeList->selectedCostumes = account.farm->costumeList->ownCostumes;
}

// --- Levels ---

void GrantLevel(Account& account, int fromLevel, int toLevel) {
    CoreData& core = *account.farm->coreData;
    core.lv = toLevel;
    for (const Master::Nickname& nickname : MasterDataManager::Nickname.GetRows())
        if (nickname.lv > fromLevel && nickname.lv <= toLevel) {
            account.farm->nicknameList->ownNicknames.push_back(nickname.id);
            core.nickname = nickname.id;
        }
    Boards::AddLevelQuests(account, fromLevel, toLevel);
}

// --- The beginning ---

static void LayFirstDay(Account& account, int64_t now) {
    CoreData& core = *account.farm->coreData;
    core.coin = 200;
    core.jewelFree = 5;
    FarmPlan plan(account, now);
    // The tutorial begins with the last field, and takes it for the only one with the smallest y.
    for (const auto& [x, y] : {std::pair{17, 18}, {19, 17}, {17, 16}, {19, 15}}) plan.Put(KnownDecos::FIELD, x, y);
    plan.Put(KnownDecos::COW_BARN, 18, 10);
    plan.Put(KnownDecos::MAIN_HOUSE, 11, 17);
    GrantLevel(account, 0, 1);
    Boards::AddLevelQuests(account, 1, 2);  // the game shows them when the tutorial ends, without a new login
}

// Help opens by itself only for what the tutorial doesn't teach: not for catalogue, orders, animals, workshops, quests.
static void SkipTaughtHelp(Account& account) {
    for (const int topic : {1, 3, 4, 5, 8})
        if (const auto& pages = MasterDataManager::UserHelp.GetByGroupId(topic); !pages.empty())
            account.offers->storyData->generalStories.push_back(pages[0]->readId);
}

void FinishTutorial(Account& account, int64_t now) {
    UserData1& farm = *account.farm;
    if (farm.coreData->lv > 1) return;
    GrantLevel(account, 1, 2);
    farm.coreData->coin += 5 - 4 - 20 - 30;  // an order paid, seeds, the bakery, a sunflower
    farm.coreData->jewelFree += 2 - 1;       // the new level, a bread hurried up
    farm.coreData->xp = 4 + 5;               // of the bread and of the order
    farm.itemList->items[KnownItems::WHEAT] = 1;
    farm.itemList->items[KnownItems::MILK] = 1;
    farm.recipeList->ownRecipes[KnownDecos::SUNFLOWER_RECIPE] = 1;
    farm.questData->questPoint = 5;
    FarmPlan plan(account, now);
    plan.Put(KnownDecos::BAKERY, 14, 13);
    plan.Put(KnownDecos::SUNFLOWER, 23, 18);
    farm.decoList->checkedDecos = {KnownDecos::BAKERY, KnownDecos::SUNFLOWER};
    AddPresent(account, int(PresentType::JEWEL_FREE), 0, 10, "server_present_welcome", now);
    AddPresent(account, int(PresentType::ITEM), KnownItems::SPADE, 2, "server_present_welcome", now);
    Refresh(account, now);
}

// --- A farm that has been lived in ---

// Who has come so far knows the help pages, the first day, what each level told and who moved in.
static void ReadStories(Account& account) {
    static constexpr int FIRST_LEVEL_TALK = 200, FIRST_NEWCOMER_TALK = 300, FIRST_GUEST_TALK = 400;
    List<int32_t>& read = account.offers->storyData->generalStories;
    const auto remember = [&read](int32_t id) {
        if (id && std::find(read.begin(), read.end(), id) == read.end()) read.push_back(id);
    };
    for (const auto& [group, pages] : MasterDataManager::UserHelp.GetValues())
        for (const Master::UserHelp* page : pages) remember(page->readId);
    for (const auto& [group, lines] : MasterDataManager::CharaTalk.GetValues()) {
        if (group >= FIRST_GUEST_TALK) continue;
        const bool isNewcomer = group >= FIRST_NEWCOMER_TALK;
        if (isNewcomer ? FarmPlan::IsHome(account, group - FIRST_NEWCOMER_TALK)
                       : group <= FIRST_LEVEL_TALK + account.farm->coreData->lv)
            for (const Master::CharaTalk* line : lines) remember(line->readId);
    }
}

static void LayGrown(Account& account, int64_t now) {
    UserData1& farm = *account.farm;
    GrantLevel(account, 0, GROWN_LEVEL);
    FarmPlan(account, now).Load("grown");
    farm.coreData->xp = 240;
    farm.coreData->coin = 4350;
    farm.coreData->jewelFree = 86;
    farm.coreData->warehouseId = 5;

    // A warehouse as it looks in the middle of a day: much of the cheap, little of the dear.
    int place = 0;
    for (const Master::Item* item : MakeableItems(GROWN_LEVEL))
        farm.itemList->items[item->id] = item->type == 1 ? 14 - 2 * place++ % 9 : 1 + item->id % 5;
    for (int tool : {KnownItems::SPADE, KnownItems::HAMMER}) farm.itemList->items[tool] = 4;
    for (int boost : KnownItems::BOOSTS) farm.itemList->items[boost] = 2;
    farm.itemList->items[KnownItems::TRAIN_COUPON] = 3;

    for (const Master::Recipe* recipe : MasterDataManager::Recipe.GetValues())
        if (recipe->unlockLv <= GROWN_LEVEL) farm.recipeList->ownRecipes[recipe->id] = recipe->rarity == 1 ? 6 : 5;
    for (const auto& [decoId, count] : farm.decoList->ownDecos) farm.decoList->checkedDecos.push_back(decoId);
    for (int id : farm.farmData->expansion) {
        const Master::Expansion* block = MasterDataManager::Expansion.FindById(id);
        const Master::Chara* chara =
            block && block->unlockChara ? MasterDataManager::Chara.FindById(block->unlockChara) : nullptr;
        if (chara && chara->iconId) farm.iconList->ownIcons.push_back(chara->iconId);
    }
    for (int costume : {101, 301}) farm.costumeList->ownCostumes.push_back(costume);
    ReadStories(account);
    farm.albumList->checkedAlbums = {1, 2};
    farm.stationData->station->unlocked = true;
    std::erase_if(farm.questData->quests, [](const auto& quest) { return quest->id < 1004; });
    AddPresent(account, int(PresentType::BOX), 2, 1, "server_present_event", now);
    AddPresent(account, int(PresentType::COIN), 0, 150, "server_present_login", now);
}

static void RuinStation(Account& account) {
    GrantLevel(account, GROWN_LEVEL, MasterDataManager::Setting.GetIntValue("train3_unlock_lv"));
    ReadStories(account);
    account.farm->coreData->coin = 15000;
    account.farm->coreData->jewelFree = 500;
    account.farm->stationData->station->unlocked = false;
}

// Paths and flowers to the horizon, for measurements.
static void Crowd(Account& account, int64_t now) {
    static constexpr int KINDS[] = {4001000, 4002000, 4003000, 4004000, 4006000,
                                    4007000, 4008000, 4011000, 4013000, 4016000};
    FarmPlan plan(account, now);
    for (const Master::Expansion* block : MasterDataManager::Expansion.GetValues()) {
        const auto& open = account.farm->farmData->expansion;
        if (std::find(open.begin(), open.end(), block->id) == open.end()) plan.Open(block->id);
    }
    int number = 0;
    for (int cell = 0; cell < 100 * 100 && int(account.farm->farmData->tiles.size()) < CROWD; cell++) {
        const int x = cell % 100, y = cell / 100;
        if ((x + y) % 5 == 4 || !plan.IsFree(x, y, 1)) continue;  // some room to walk
        plan.Put(KINDS[size_t(number * 7 % 10)], x, y, number % 3 == 0);
        number++;
    }
}

Account Create(int32_t userId, const Str& lang, Start start, int64_t now) {
    Account account;
    account.userId = userId;
    Blank(account);
    account.own->lang = lang;
    account.own->createdAt = now;
    Introduce(account, lang);
    if (start == Start::NEW || start == Start::TUTORIAL) {
        LayFirstDay(account, now);
        if (start == Start::NEW) FinishTutorial(account, now);
        else SkipTaughtHelp(account);
    } else {
        LayGrown(account, now);
        if (start == Start::CROWDED) Crowd(account, now);
        if (start == Start::STATION) RuinStation(account);
    }
    Refresh(account, now);
    return account;
}

// --- Each login ---

static void FillStation(Account& account) {
    StationData& station = *account.farm->stationData;
    if (station.station->unlocked && station.trains.empty())
        station.trains.push_back(Rec<TrainData>::New(Trains::Make(Next(account, Counter::TRAIN, 0))));
}

// The guest has left: thanks, and a trophy for the album. Should the event end once more, after a day with a wrong
// clock, only a better place brings more.
static void EndVisit(Account& account, const VisitorEvent& event, int rank, int64_t now) {
    static constexpr int TROPHIES = 4;  // for the first three, and for all others
    const int place = std::min(rank, TROPHIES);
    auto& all = account.own->history;
    const auto earlier = std::ranges::find(all, event.id, [](const auto& one) { return one->eventId; });
    const int thankedFor = earlier == all.end() ? TROPHIES + 1 : (*earlier)->trophyId;
    if (earlier != all.end() && (*earlier)->value <= rank) return;
    if (earlier != all.end()) all.erase(earlier);
    const auto history = Rec<EventHistory>::New(EventHistory{event.id, event.startTime, place, event.type, rank});
    account.offers->eventHistoryData->eventHistory = history;
    all.insert(all.begin(), history);
    if (place < thankedFor)
        AddPresent(account, int(PresentType::JEWEL_FREE), 0, 3 * (thankedFor - place), "server_present_event", now);
}

static WeekState& StateOf(Account& account, int32_t week) {
    constexpr size_t KEPT = 20;  // wrong clocks are set right sooner
    Map<Rec<WeekState>>& weeks = account.own->weeks;
    if (!weeks.Has(week) && weeks.Size() >= KEPT) weeks.Remove(weeks.begin()->first);
    Rec<WeekState>& state = weeks[week];
    if (!state) state = Rec<WeekState>::New();
    return *state;
}

static void TurnWishes(Account& account, int64_t now) {
    Rec<RequestEvent>& wishes = account.offers->requestEventData->requestEvent;
    RequestEvent current = Events::RequestEventAt(now, {account.userId, account.farm->coreData->lv},
                                                  *account.farm->facilityList, account.own->lang);
    if (wishes && wishes->id == current.id) {
        wishes->name = current.name;
        return;
    }
    if (wishes && wishes->status->point) StateOf(account, wishes->id).wishes = wishes->status;
    if (const auto known = account.own->weeks.Get(current.id); known && known->wishes)
        current.status = Rec<RequestEventStatus>::New(*known->wishes);
    wishes = Rec<RequestEvent>::New(std::move(current));
}

// Of all weeks that were left: a clock that was behind may have left one before its end.
static void EndVisits(Account& account, int64_t now) {
    for (const auto& [week, state] : account.own->weeks) {
        if (!state->visit) continue;
        const VisitorEvent event = Events::VisitorEventAt(Calendar::StartOfWeek(week), account.farm->coreData->lv);
        if (now > event.endTime) EndVisit(account, event, state->visitRank, now);
    }
}

static void TurnVisit(Account& account, int64_t now) {
    VisitorEventData& visit = *account.offers->visitorEventData;
    VisitorEvent event = Events::VisitorEventAt(now, account.farm->coreData->lv);
    if (visit.visitorEvent && visit.visitorEvent->id == event.id) {
        event.receivedRewards = visit.visitorEvent->receivedRewards;
        event.bonusInfo = visit.visitorEvent->bonusInfo;  // drawn for the level of that day
    } else {
        if (visit.status->initialized) {
            WeekState& left = StateOf(account, visit.visitorEvent->id);
            left.visit = Rec<VisitorEventStatus>::New(*visit.status);
            left.visitRank = Visitors::FinalRank(account);
            left.visitRewards = visit.visitorEvent->receivedRewards;
        }
        EndVisits(account, now);
        *visit.status = VisitorEventStatus();
        if (const auto known = account.own->weeks.Get(event.id); known && known->visit) {
            *visit.status = *known->visit;
            event.receivedRewards = known->visitRewards;
        }
    }
    visit.visitorEvent = Rec<VisitorEvent>::New(std::move(event));
}

void Refresh(Account& account, int64_t now) {
    UserData2& offers = *account.offers;
    OwnState& own = *account.own;
    Boards::Fill(account);
    FillStation(account);
    TurnWishes(account, now);
    TurnVisit(account, now);
    Shops::TurnDailyShop(*offers.dailyShopData, {account.userId, account.farm->coreData->lv}, now);
    Shops::TurnLimitedShop(*offers.limitedShopData, own.bought, own.lang, now);
    Shops::TurnLimitedPacks(*offers.iapLimitedShopData, own.bought, own.lang, now);
    Bonuses::TurnLoginBonuses(*offers.loginBonusData, own.createdAt, own.lang, now);

    const bool wasSeen = offers.bonusCampaign && offers.bonusCampaign->campaignSeen;
    const int32_t seenId = offers.bonusCampaign ? offers.bonusCampaign->id : 0;
    offers.bonusCampaign = Rec<BonusCampaign>::New(Bonuses::OrderBonusAt(now));
    offers.bonusCampaign->campaignSeen = wasSeen && seenId == offers.bonusCampaign->id;
    offers.decoBonusData = Rec<DecoBonusData>::New(Bonuses::DecoBonusAt(now));

    if (own.likesDay != Calendar::DayOf(now)) {
        own.likesDay = Calendar::DayOf(now);
        account.farm->farmLikeData->userIds = List<int32_t>::Empty();
    }
}

void AddPresent(Account& account, int presentType, int code, int count, const char* messageKey, int64_t now) {
    auto present = Rec<Inbox>::New();
    present->id = ++account.own->lastInboxId;
    present->type = 1;
    present->message = messageKey;  // in the player's language when it is sent
    present->presentType = presentType;
    present->presentCode = code;
    present->presentCount = count;
    present->deliveredAt = present->startTime = now;
    present->endTime = NEVER;
    auto& details = account.inbox->inboxData->details;
    details.insert(details.begin(), present);
}

}  // namespace Olvo::Server::Farms
