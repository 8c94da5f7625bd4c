#include "client/assets/SpriteManager.h"

#include "base/Format.h"
#include "base/Letters.h"
#include "base/Log.h"
#include "engine/assets/Sprite.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

using Master::MasterDataManager;
using Sprites::Find;

constexpr int EVENT_HELD = 1;
constexpr const char* EVENT_STATES[] = {"", "_now", "_wait", "_result"};

static const char* OffEnding(bool isOn) { return isOn ? "" : "_off"; }

std::string SpriteManager::GetLangName() {
    const LangData* current = LanguageManager::GetCurrentLang();
    return current ? Letters::Lower(current->GetLangString()) : "ja";
}

const Sprite* SpriteManager::GetUiLangSprite(std::string_view name) {
    return Find(Format("{0}_{1}", name, GetLangName()));
}

const Sprite* SpriteManager::GetItemSprite(int itemId, bool isOn) {
    return Find(Format("item_{0}{1}", itemId, OffEnding(isOn)));
}
const Sprite* SpriteManager::GetRecipeSprite(int recipeId, bool isOn) {
    return Find(Format("recipe_{0}{1}", recipeId, OffEnding(isOn)));
}
const Sprite* SpriteManager::GetBoxSprite(int boxId) { return Find(Format("box_{0}", boxId)); }
const Sprite* SpriteManager::GetRaritySprite(int rarity) { return Find(Format("rarity_{0}", rarity)); }

const Sprite* SpriteManager::GetCloseUp(const Sprite* picture) {
    if (!picture) return nullptr;
    const std::string name = "large_" + picture->name;
    for (const char* atlas : {"CloseUp", "CostumeCloseUp"})
        if (Sprites::Has(atlas, name)) return Find(atlas, name);
    return picture;
}

const Sprite* SpriteManager::GetDecoSprite(int decoId, bool flipImage, std::string_view addName) {
    return Find(Format("deco_{0}{1}{2}", decoId, flipImage ? "_flip" : "", addName));
}

const Sprite* SpriteManager::GetDecoThumbSprite(int decoId, bool isOn) {
    return Find(Format("deco_thumb_{0}{1}", decoId, OffEnding(isOn)));
}
const Sprite* SpriteManager::GetCropSprite(int cropId, int status) {
    return Find(Format("crop_{0}_{1}", cropId, status));
}

const Sprite* SpriteManager::GetExpansionSprite(int expansionType, int backgroundNo) {
    return Find(Format("expansion_area_{0}_{1}", expansionType, backgroundNo));
}

const Sprite* SpriteManager::GetIconSprite(int iconId) {
    const auto& icons = MasterDataManager::ProfileIcon;
    const Master::ProfileIcon* icon = icons.FindById(iconId);
    if (!icon && !icons.GetValues().empty()) icon = icons.GetValues().front();
    return icon ? Find(Format("profile_icon_{0}", icon->id)) : nullptr;
}

const Sprite* SpriteManager::GetCostumeSprite(int costumeId) { return Find(Format("cosutume_{0}_thumb", costumeId)); }
const Sprite* SpriteManager::GetNicknameSprite(int) { return Find("icon_nickname"); }

const Sprite* SpriteManager::GetProductionBackgroundSprite(int facilityDecoId) {
    return Find(Format("farm_production_background_{0}", facilityDecoId));
}

const Sprite* SpriteManager::GetAnimalItemSprite(int facilityDecoId) {
    return Find(Format("farm_production_bait_{0}", facilityDecoId));
}
const Sprite* SpriteManager::GetAnimalClosedSprite(int facilityDecoId) {
    return Find(Format("farm_production_{0}_closed", facilityDecoId));
}
const Sprite* SpriteManager::GetCommonCharacterIconSprite(int charaId) {
    return Find(Format("common_icon_chara_{0:D2}", charaId));
}
const Sprite* SpriteManager::GetTalkCharacterIconSprite(int charaId) {
    return Find(Format("talk_icon_chara_{0:D2}", charaId));
}
const Sprite* SpriteManager::GetEventTrophySprite(int rank) { return Find(Format("trophy_{0}", rank)); }
const Sprite* SpriteManager::GetAlbumThumbSprite(int albumId) { return Find(Format("album_{0}_thumb", albumId)); }

const Sprite* SpriteManager::GetVisitorEventIconSprite(int eventId, int state) {
    return GetUiLangSprite(Format("visitor_event_popup_chara_{0}{1}", eventId, state == EVENT_HELD ? "_now" : "_done"));
}

const Sprite* SpriteManager::GetVisitorEventButtonSprite(int eventId, int state) {
    const bool isKnown = state >= 0 && size_t(state) < std::size(EVENT_STATES);
    return GetUiLangSprite(Format("visitor_event_{0}{1}", eventId, isKnown ? EVENT_STATES[state] : ""));
}

const Sprite* SpriteManager::GetVisitorEventRankSprite(int rank) {
    return GetUiLangSprite(Format("visitor_event_icon_{0}", rank));
}

const Sprite* SpriteManager::GetSprite(PresentType type, int targetId, bool isOn) {
    switch (type) {
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID: return Find("jewel");
        case PresentType::COIN: return Find("coin");
        case PresentType::XP: return Find("xp");
        case PresentType::ITEM: return GetItemSprite(targetId, isOn);
        case PresentType::DECO: return GetDecoThumbSprite(targetId, isOn);
        case PresentType::PROFILE_ICON: return GetIconSprite(targetId);
        case PresentType::RECIPE: return GetRecipeSprite(targetId, isOn);
        case PresentType::NICKNAME: return GetNicknameSprite(targetId);
        case PresentType::COSTUME: return GetCostumeSprite(targetId);
        case PresentType::BOX: return GetBoxSprite(targetId);
        case PresentType::LOOT_BOX_RECIPE: return Find("icon_loot_recipe");
        case PresentType::LOOT_BOX_COSTUME: return Find("icon_loot_costume");
    }
    Log::Warning("type[", int(type), "] is not supported");  // the server may know more kinds than this version
    return nullptr;
}

const Sprite* SpriteManager::GetExchangeItemSprite(const Master::Item& item) {
    if (item.type != Master::ItemManager::SPECIAL_ITEM_TYPE) return Find("coin_outline");
    return GetItemSprite(MasterDataManager::Setting.GetIntValue("train_coupon_item_id"));
}

}  // namespace Olvo
