#pragma once
// The rows of the game's tables, read-only once they are loaded.

#include <array>

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo {
enum class Lang;
namespace Json {
struct Type;
}
}  // namespace Olvo

namespace Olvo::Master {

struct MasterId {
    int32_t id = 0;
    FIELDS(MasterId, id)
};

struct MasterIdEnabled : MasterId {
    using Base = MasterId;
    bool enabled = false;
    FIELDS(MasterIdEnabled, enabled)
};

struct MasterGroupId {
    int32_t groupId = 0;
    FIELDS(MasterGroupId, groupId)
};

struct Localize {
    Str key, ja, en, zhTw;
    FIELDS(Localize, key, ja, en, zhTw)
};

struct Setting {
    Str key;
    int32_t intValue = 0;
    Str strValue;
    FIELDS(Setting, key, intValue, strValue)
};

struct Level : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t xp = 0;  // needed to rise from the level below
    int32_t lvupJewel = 0, talkGroupId = 0;
    bool review = false;
    int32_t orderItemMin = 0, orderItemMax = 0, orderItemType = 0, orderStoreNum = 0;
    FIELDS(Level, xp, lvupJewel, talkGroupId, review, orderItemMin, orderItemMax, orderItemType, orderStoreNum)
};

struct Recipe : MasterIdEnabled {
    using Base = MasterIdEnabled;
    bool internalAb = false;
    int32_t rarity = 0;  // 1 normal, 2 rare, 3 SR, 4 UR
    int32_t unlockLv = 0;
    bool limited = false;
    int32_t type = 0, priceJewel = 0, priceCoin = 0;
    FIELDS(Recipe, internalAb, rarity, unlockLv, limited, type, priceJewel, priceCoin)
};

struct Deco : MasterIdEnabled {
    using Base = MasterIdEnabled;
    bool internalAb = false;
    int32_t size = 0;
    int32_t type = 0;  // category; 6 is paths and floors
    int32_t recipeId = 0;
    int32_t recipeNum = 0;  // copies needed; with 1 the level does not matter
    int32_t layer = 0;      // 0 DecoLayer, 1 GroundLayer, 2 MoveLayer
    bool flipFlag = false;
    bool boxFlag = false;    // can be put back into storage
    bool charaMove = false;  // characters may walk on it
    List<int32_t> linkChara;
    bool flipImage = false;  // has a picture of its own for the turned state
    bool limited = false;
    int32_t facilityType = 0;  // 1 field, 3 animal hut, 4 factory with a queue
    int32_t unlockLv = 0, priceCoin = 0, priceJewel = 0;
    List<int32_t> linkOffset;  // x, y of the linked character
    int32_t farmCharaId = 0;   // lives on the farm with this decoration
    FIELDS(Deco, internalAb, size, type, recipeId, recipeNum, layer, flipFlag, boxFlag, charaMove, linkChara, flipImage,
           limited, facilityType, unlockLv, priceCoin, priceJewel, linkOffset, farmCharaId)
};

struct Facility : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t type = 0, decoId = 0, unlockLv = 0, priceJewel = 0, priceCoin = 0;
    int32_t buildTime = 0;  // seconds
    int32_t priceSlot3 = 0, priceSlot4 = 0, priceSlot5 = 0, priceSlot6 = 0, priceSlot7 = 0, priceSlot8 = 0;
    // coins at a hut, jewels at a factory
    FIELDS(Facility, type, decoId, unlockLv, priceJewel, priceCoin, buildTime, priceSlot3, priceSlot4, priceSlot5,
           priceSlot6, priceSlot7, priceSlot8)
};

struct Item : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t type = 0;  // 1, 2, 3 are stored in the warehouse; 3 is special
    int32_t sort = 0;
    int32_t jewel = 0;   // makes up for one missing unit
    int32_t decoId = 0;  // that produces it
    int32_t unlockLv = 0, xp = 0;
    int32_t time = 0;  // seconds
    int32_t itemRatio = 0;
    int32_t orderXp = 0, orderCoin = 0;  // of one delivered unit
    int32_t coinCost = 0;                // to plant one
    int32_t material1Id = 0, material1Num = 0, material2Id = 0, material2Num = 0, material3Id = 0, material3Num = 0,
            material4Id = 0, material4Num = 0;
    int32_t visitorPoint = 0;  // of one delivered unit
    FIELDS(Item, type, sort, jewel, decoId, unlockLv, xp, time, itemRatio, orderXp, orderCoin, coinCost, material1Id,
           material1Num, material2Id, material2Num, material3Id, material3Num, material4Id, material4Num, visitorPoint)
};

struct Expansion : MasterId {
    using Base = MasterId;
    int32_t type = 0;  // kind of picture
    int32_t lv = 0, unlockChara = 0;
    FIELDS(Expansion, type, lv, unlockChara)
};

struct ExpansionCost : MasterId {
    using Base = MasterId;
    int32_t item = 0;   // how many expansion items
    int32_t count = 0;  // coins
    FIELDS(ExpansionCost, item, count)
};

struct Jewel : MasterId {
    using Base = MasterId;
    bool shop = false;
    int32_t type = 0;
    bool onetime = false;
    Str productId;
    int32_t jewel = 0;
    int32_t exJewel = 0;  // free ones on top
    int32_t coin = 0;
    int32_t hammer = 0;  // warehouse expansion items
    FIELDS(Jewel, shop, type, onetime, productId, jewel, exJewel, coin, hammer)
};

struct DailySlot : MasterId {
    using Base = MasterId;
    int32_t unlockLv = 0;
    FIELDS(DailySlot, unlockLv)
};

struct Chara : MasterId {
    using Base = MasterId;
    bool beginning = false;  // on the farm from the start
    bool eventOnly = false;
    bool deco = false;  // comes with a decoration
    float walkSpeed = 0, restSec = 0;
    int32_t restProbability = 0;  // percent, as the next one
    int32_t changeCostumeProbability = 0;
    float restIntervalSec = 0, waitMinSec = 0, waitMaxSec = 0;
    int32_t talkGroupId = 0;
    int32_t iconId = 0;  // granted with the character
    FIELDS(Chara, beginning, eventOnly, deco, walkSpeed, restSec, restProbability, changeCostumeProbability,
           restIntervalSec, waitMinSec, waitMaxSec, talkGroupId, iconId)
};

struct VisitorEvent : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t charaTalk = 0;  // group
    List<int32_t> xpDeco;   // their products bring more experience
    List<int32_t> farmChara;
    FIELDS(VisitorEvent, charaTalk, xpDeco, farmChara)
};

struct CharaBook : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t sortOrder = 0;
    int32_t charaType = 0;  // 2 needs the character, 3 the event
    int32_t charaId = 0, visitorEventId = 0;
    FIELDS(CharaBook, sortOrder, charaType, charaId, visitorEventId)
};

struct AnimSpeed : MasterId {
    using Base = MasterId;
    int32_t type = 0, targetId = 0;
    Str name;
    float speed = 0;
    FIELDS(AnimSpeed, type, targetId, name, speed)
};

struct Costume : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t groupId = 0;  // 1 is the default look
    int32_t charaId = 0, num = 0;
    FIELDS(Costume, groupId, charaId, num)
};

struct Album : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t order = 0, lv = 0;
    FIELDS(Album, order, lv)
};

struct CharaTalk : MasterGroupId {
    using Base = MasterGroupId;
    int32_t id = 0;
    bool enabled = false;
    int32_t readId = 0;  // story marker, of the first line
    int32_t charaId = 0, image = 0;
    List<int32_t> bgColor;  // red, green, blue: 0 to 255
    FIELDS(CharaTalk, id, enabled, readId, charaId, image, bgColor)
    std::array<float, 4> GetBgColor() const;  // red, green, blue, alpha
};

struct SystemMsg : MasterGroupId {
    using Base = MasterGroupId;
    int32_t id = 0;
    FIELDS(SystemMsg, id)
};

struct Tutorial : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t readId = 0, groupId = 0, actionType = 0;
    int32_t specified_id = 0;  // talk group, character or step
    int32_t x = 0, y = 0, flip = 0, workInt = 0;
    FIELDS(Tutorial, readId, groupId, actionType, specified_id, x, y, flip, workInt)
};

struct UserHelp : MasterGroupId {
    using Base = MasterGroupId;
    int32_t id = 0, readId = 0, helpImage = 0;
    FIELDS(UserHelp, id, readId, helpImage)
};

struct Warehouse : MasterIdEnabled {
    using Base = MasterIdEnabled;
    int32_t requiredItemNum = 0, capacity = 0;
    FIELDS(Warehouse, requiredItemNum, capacity)
};

struct Nickname : MasterId {
    using Base = MasterId;
    int32_t type = 0;  // 3 stays hidden until owned
    int32_t lv = 0;    // granted at this level
    FIELDS(Nickname, type, lv)
};

struct ProfileIcon : MasterIdEnabled {
    using Base = MasterIdEnabled;
    bool isDefaultIcon = false;  // its picture ships with the game
    FIELDS(ProfileIcon, isDefaultIcon)
};

struct Quest : MasterIdEnabled {
    using Base = MasterIdEnabled;
    bool randomQuest = false, oneTime = false;
    int32_t type = 0, requiredNum = 0, unlockLv = 0, rewardPoint = 0;
    int32_t rewardCoin = 0;  // only the first of coins, jewels and box is shown
    int32_t rewardJewel = 0, rewardBoxId = 0, rewardXp = 0;
    FIELDS(Quest, randomQuest, oneTime, type, requiredNum, unlockLv, rewardPoint, rewardCoin, rewardJewel, rewardBoxId,
           rewardXp)
};

struct Box : MasterId {
    using Base = MasterId;
    bool type = false;
    int32_t jewel = 0, coin = 0;
    int32_t questPoint = 0;  // needed for it at the quest board
    int32_t recipeNum = 0;
    int32_t normal = 0, rare = 0, sr = 0, ur = 0;  // box 100: copies; others: tenths of a percent
    FIELDS(Box, type, jewel, coin, questPoint, recipeNum, normal, rare, sr, ur)
};

struct NikakudoriStageData : MasterId {
    using Base = MasterId;
    int32_t lv = 0;
    List<int32_t> data;  // 8 rows of 12: 0 empty, 255 block, else a kind of tile
    FIELDS(NikakudoriStageData, lv, data)
    bool HasBoard() const;
};

struct Tips : MasterId {
    using Base = MasterId;
    FIELDS(Tips)
};

// One table's document.
template <class T>
struct MasterRows {
    List<T> rows;
    FIELDS(MasterRows, rows)
};

// How to read the document of the texts in one language only, which takes half the time.
const Json::Type& LocalizeRowsIn(Lang lang);

// The server's copy of all tables.
struct MasterJSON {
    MasterRows<Localize> localize;
    MasterRows<Setting> setting;
    MasterRows<Level> level;
    MasterRows<Recipe> recipe;
    MasterRows<Deco> deco;
    MasterRows<Facility> facility;
    MasterRows<Item> item;
    MasterRows<Expansion> expansion;
    MasterRows<ExpansionCost> expansionCost;
    MasterRows<Jewel> jewel;
    MasterRows<DailySlot> dailySlot;
    MasterRows<Chara> chara;
    MasterRows<VisitorEvent> visitorEvent;
    MasterRows<CharaBook> charaBook;
    MasterRows<AnimSpeed> animSpeed;
    MasterRows<Costume> costume;
    MasterRows<Album> album;
    MasterRows<CharaTalk> charaTalk;
    MasterRows<SystemMsg> systemMsg;
    MasterRows<Tutorial> tutorial;
    MasterRows<UserHelp> userHelp;
    MasterRows<Warehouse> warehouse;
    MasterRows<Nickname> nickname;
    MasterRows<ProfileIcon> profileIcon;
    MasterRows<Quest> quest;
    MasterRows<Box> box;
    MasterRows<NikakudoriStageData> nikakudoriStageData;
    FIELDS(MasterJSON, localize, setting, level, recipe, deco, facility, item, expansion, expansionCost, jewel,
           dailySlot, chara, visitorEvent, charaBook, animSpeed, costume, album, charaTalk, systemMsg, tutorial,
           userHelp, warehouse, nickname, profileIcon, quest, box, nikakudoriStageData)
};

}  // namespace Olvo::Master
