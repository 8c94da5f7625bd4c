/*
 * Turns keys and ids into texts of the chosen language. OnInitialized fixes the column at each
 * fill, and GetText reads it from the row it finds. The other methods build a key or pick a
 * getter, so a missing text is handled in one place.
 */
#include "rules/master/LocalizeManager.h"

#include "rules/master/LanguageManager.h"
#include "rules/records/PresentType.h"

namespace Olvo::Master {

LocalizeManager::LocalizeManager()
    : DictionaryDataManager(
          "Localize", [](const Localize& row) { return std::string_view(row.key); },
          [](const Localize& row) { return !row.key.IsNull(); }),
      column(&Localize::ja) {}

void LocalizeManager::OnInitialized() {
    const LangData* lang = LanguageManager::GetCurrentLang();
    // Before a language is set the texts are Japanese. ReloadLocalize falls back to the same one,
    // and the two must agree, as it reads a single column from the document.
    column = lang ? lang->column : &Localize::ja;
}

std::string LocalizeManager::GetText(std::string_view key, bool isDefaultEmpty) const {
    if (const Localize* row = Find(key)) return row->*column;
    // Logged even when the caller asked for an empty default.
    Log::Warning("Not found localize key [", key, "]");
    return isDefaultEmpty ? "" : TextOf("!![", key, "]!!");
}

std::string LocalizeManager::ById(std::string_view prefix, int id, bool isDefaultEmpty) const {
    return GetText(TextOf(prefix, id), isDefaultEmpty);
}

std::string LocalizeManager::GetQuestName(int questId, int itemId) const {
    const std::string name = ById("quest_name_", questId);
    // The quest's text has a placeholder for the item only when the quest is about one; without an
    // item it is returned unformatted.
    return itemId > 0 ? Format(name, GetItemName(itemId)) : name;
}

std::string LocalizeManager::GetItemGuide(const Item& item) const {
    // An item that no decoration produces has a guide text of its own; the others share one text
    // that takes the producer's name.
    if (item.decoId <= 0) return ById("item_guide_", item.id);
    return GetText("common_guide_production_item", GetDecoName(item.decoId));
}

// The targetId matters only for kinds that have one text per id; coins, jewels, XP and profile
// icons ignore it.
std::string LocalizeManager::GetPresentName(PresentType presentType, int targetId) const {
    switch (presentType) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return GetJewelName();
        case PresentType::COIN: return GetCoinName();
        case PresentType::XP: return "XP";
        case PresentType::ITEM: return GetItemName(targetId);
        case PresentType::DECO: return GetDecoName(targetId);
        case PresentType::PROFILE_ICON: return GetProfileIconName();
        case PresentType::RECIPE: return GetRecipeName(targetId);
        case PresentType::NICKNAME: return GetNickname(targetId);
        case PresentType::COSTUME: return GetCostumeName(targetId);
        case PresentType::BOX: return GetBoxName(targetId);
        case PresentType::LOOT_BOX_RECIPE: return TextOf("LOOT_BOX_RECIPE (", targetId, ")");
        case PresentType::LOOT_BOX_COSTUME: return TextOf("LOOT_BOX_COSTUME (", targetId, ")");
    }
    // Reached only by a value that has no case above. The switch has no default, which lets a
    // compiler warn when a new PresentType is not handled.
    return TextOf(presentType, " (", targetId, ")");
}

}  // namespace Olvo::Master
