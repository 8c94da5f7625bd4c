#include "server/play/Player.h"

#include "base/Log.h"
#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/production/ItemListService.h"
#include "rules/production/NicknameListService.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo::Server {

static constexpr int FIRST_ITEM_QUEST = 101, LAST_ITEM_QUEST = 103;

static void StartOnce() {
    static const bool started = [] {
        StartRules();
        ApiConstants::NETWORK_TRACE_LOG = false;
        UiHandler::ConfirmToUseJewel = [](int, const UiHandler::Items&, int, std::function<bool()> onExecute) { onExecute(); };
        return true;
    }();
    (void)started;
}

Player::Player(Account& account, int64_t now) : account(account) {
    StartOnce();
    ResetServices();
    SetTime(now);
    Log::SetEnabled(false);             // each action is like a login, which tells much
    UserGameDataService::SetUserData1(account.farm);
    UserGameDataService::SetUserData2(account.offers);
    Log::SetEnabled(true);
}

Player::~Player() {
    for (const Present& present : later) Grant(present.type, present.id, present.amount);
    UserGameDataService::Collect(*account.farm);
    UserGameDataService::Collect(*account.offers);
    ResetServices();
}

void Player::SetTime(int64_t now) {
    clock.reset();
    clock.emplace(now);
}

// --- Payments ---

void Player::Pay(int coin, const std::vector<ItemCount>& items) {
    for (const ItemCount& item : items) touched.items.push_back(item.itemId);
    UiHandler::ExecuteUseItemAction({coin, items}, UiHandler::ItemUseType::NONE, [] {});
}

void Player::PayJewelOrCoin(int jewel, int coin) {
    UserGameDataService::UseJewelOrCoin(jewel, coin, UiHandler::ItemUseType::NONE, [] {});
}

void Player::PayWait(int64_t endTime) { UserGameDataService::ShortenCommon(endTime); }

// --- Gains ---

void Player::AddItem(int itemId, int count) {
    touched.items.push_back(itemId);
    ItemListService::AddItemWithoutCheck(itemId, count);
}

void Player::AddXp(int baseXp, int64_t at, CoreDataService::AddXPType type, int decoId) {
    CoreDataService::AddXp(CoreDataService::CalcAddXp(baseXp, at, type, decoId));
}

void Player::AddRecipe(int recipeId, int amount) {
    static const char* const TO_XP[] = {"recipe_normal_to_xp", "recipe_rare_to_xp", "recipe_sr_to_xp", "recipe_ur_to_xp"};
    const Master::Recipe* recipe = MasterDataManager::Recipe.FindById(recipeId);
    if (!recipe) return;
    int32_t& held = account.farm->recipeList->ownRecipes[recipeId];
    const int room = std::max(0, MasterDataManager::Setting.GetIntValue("recipe_upper_limit") - held);
    const int surplus = std::max(0, amount - room);
    held += amount - surplus;
    if (surplus) CoreDataService::AddXp(surplus * MasterDataManager::Setting.GetIntValue(TO_XP[std::clamp(recipe->rarity, 1, 4) - 1]));
    Progress(QuestType::GET_RECIPE, amount);
}

// A second one of its kind turns into experience.
void Player::AddCollected(List<int32_t>& own, List<int32_t>& fresh, int id, const char* xpSetting) {
    if (std::find(own.begin(), own.end(), id) != own.end()) {
        CoreDataService::AddXp(MasterDataManager::Setting.GetIntValue(xpSetting));
        return;
    }
    own.push_back(id);
    fresh.push_back(id);
}

void Player::Grant(PresentType type, int id, int amount) {
    touched.Add(type, id);
    UserData::UserData1& farm = *account.farm;
    switch (type) {
    case PresentType::JEWEL_FREE: CoreDataService::AddFreeJewel(amount); break;
    case PresentType::JEWEL_PAID: CoreDataService::AddPaidJewel(amount); break;
    case PresentType::COIN: CoreDataService::AddCoin(amount); break;
    case PresentType::XP: CoreDataService::AddXp(amount); break;
    case PresentType::ITEM: ItemListService::AddItemWithoutCheck(id, amount); break;
    case PresentType::RECIPE: AddRecipe(id, amount); break;
    case PresentType::NICKNAME: NicknameListService::AddNickname(id, {}); break;
    case PresentType::PROFILE_ICON: AddCollected(farm.iconList->ownIcons, farm.iconList->newIcons, id, "profile_icon_to_xp"); break;
    case PresentType::COSTUME: AddCollected(farm.costumeList->ownCostumes, farm.costumeList->newCostumes, id, "costume_to_xp"); break;
    case PresentType::DECO: {
        const Master::Deco* deco = MasterDataManager::Deco.FindById(id);
        int32_t& held = farm.decoList->ownDecos[id];
        const int added = std::min(amount, std::max(0, MasterDataManager::Setting.GetIntValue("deco_upper_limit") - held));
        held += added;
        if (!deco || added == amount) break;
        const int price = deco->priceCoin + deco->priceJewel * MasterDataManager::Setting.GetIntValue("jewel_coin");
        CoreDataService::AddCoin(price / MasterDataManager::Setting.GetDivisor("deco_to_coin_divisor") * (amount - added));
        break;
    }
    default: break;                 // boxes: their contents come with the reply
    }
}

void Player::GrantLater(const List<Rec<RecipeCount>>& recipes) {
    for (const auto& recipe : recipes) later.push_back({PresentType::RECIPE, recipe->recipeId, recipe->amount});
}

// --- Quests ---

void ProgressQuests(Account& account, int questType, int count, int itemId, int64_t now) {
    for (const auto& quest : account.farm->questData->quests) {
        const Master::Quest* row = quest->id ? MasterDataManager::Quest.FindById(quest->id) : nullptr;
        if (!row || quest->progress >= quest->goal) continue;
        const bool countsItems = row->type >= FIRST_ITEM_QUEST && row->type <= LAST_ITEM_QUEST;
        const bool isMeant = questType ? row->type == questType : countsItems && quest->itemId == itemId;
        if (isMeant && (row->oneTime || now >= quest->lockEndTime)) quest->progress += count;
    }
}

void Player::Progress(int questType, int count, int itemId) { ProgressQuests(account, questType, count, itemId, Now()); }

// --- The claim ---

void Player::Compare(const Str& updatedStatus, std::string_view action) {
    const std::string mine = UpdatedStatus::Create(touched);
    touched = {};
    if (updatedStatus.empty() || UpdatedStatus::CreateHash(mine) == updatedStatus) return;
    Log::Warning("The user ", account.userId, " claims another state after ", action, ": here it is ", mine);
}

}  // namespace Olvo::Server
