/*
 * Builds the line of text that states the player's totals and the counts of chosen things, and
 * hashes it. Services register a function for a number through Tells, and Create asks those
 * functions at the moment of the call, so an action has to be applied before. As a hash changes
 * with a single character, labels and separators are fixed, and Join sorts the ids and drops
 * repeats.
 */
#include "rules/net/UpdatedStatus.h"

#include <algorithm>
#include <array>
#include <optional>

#include "base/HashUtil.h"
#include "rules/net/TraceLog.h"
#include "rules/player/PresentDataService.h"
#include "rules/records/PresentType.h"

namespace Olvo {

// Zeroed before constructors of static objects run, so a Tells in another source file can register
// whatever the order in which the files are initialised.
static std::array<UpdatedStatus::Tells::Count, size_t(UpdatedStatus::Number::COUNT)> tellers;

UpdatedStatus::Tells::Tells(Number number, Count count) { tellers[size_t(number)] = count; }

// Needs a registered teller for the number. Totals such as XP are asked with id 0.
static int Told(UpdatedStatus::Number number, int id = 0) { return tellers[size_t(number)](id); }

void UpdatedStatus::Ids::Add(PresentType type, int targetId) {
    switch (type) {
        case PresentType::ITEM: items.push_back(targetId); break;
        case PresentType::DECO: decos.push_back(targetId); break;
        case PresentType::PROFILE_ICON: profileIcons.push_back(targetId); break;
        case PresentType::RECIPE: recipes.push_back(targetId); break;
        case PresentType::NICKNAME: nicknames.push_back(targetId); break;
        case PresentType::COSTUME: costumes.push_back(targetId); break;
        default: break;
    }
}

void UpdatedStatus::Ids::Add(const PresentDataService& present) {
    if (!present.IsChangedToXP()) Add(present.GetType(), present.GetTargetId());
}

// The ids {7, 3, 7} give "3,7", or "3:2,7:1" with a count when 2 and 1 of them are held.
static std::string Join(std::vector<int> ids, std::optional<UpdatedStatus::Number> count = {}) {
    std::sort(ids.begin(), ids.end());
    ids.erase(std::unique(ids.begin(), ids.end()), ids.end());
    std::string text;
    for (const int id : ids) {
        if (!text.empty()) text += ',';
        text += std::to_string(id);
        if (count) text += TextOf(':', Told(*count, id));
    }
    return text;
}

std::string UpdatedStatus::Create(const Ids& ids) {
    return TextOf("xp=", Told(Number::XP), "|jewel=", Told(Number::JEWEL), "|coin=", Told(Number::COIN),
                  "|items=", Join(ids.items, Number::ITEM), "|decos=", Join(ids.decos, Number::STORED_DECO),
                  "|profileIcons=", Join(ids.profileIcons), "|recipes=", Join(ids.recipes, Number::RECIPE),
                  "|nicknames=", Join(ids.nicknames), "|costumes=", Join(ids.costumes));
}

std::string UpdatedStatus::Create(Ids ids, std::span<const PresentDataService> presents) {
    for (const PresentDataService& present : presents) ids.Add(present);
    return Create(ids);
}

std::string UpdatedStatus::Create(const PresentDataService& present) { return Create(Ids(), {&present, 1}); }

std::string UpdatedStatus::CreateHash(const std::string& data) {
    const std::string hash = HashUtil::CreateMD5(data);
    TraceLog("updateStatusRow.data=", data);
    TraceLog("hash=", hash);
    return hash;
}

}  // namespace Olvo
