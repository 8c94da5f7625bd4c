/*
 * Gives the rest of the program its texts by id or key. The named getters hold the key scheme of
 * the text table, so callers need not know the prefixes. They go through ById or straight to
 * GetText, which reads the column chosen at the last fill. Results are copies and stay valid after
 * a reload.
 */
#pragma once

#include <string>
#include <string_view>

#include "base/Format.h"
#include "rules/master/TableManagers.h"

namespace Olvo {
// Declared here to spare the include. The definition must keep int as its underlying type, or the
// two declarations clash.
enum class PresentType;
}

namespace Olvo::Master {

// The game's texts in the language that was current at the last fill. A missing one shows as !![key]!!.
class LocalizeManager : public DictionaryDataManager<Localize, std::string_view> {
public:
    LocalizeManager();

    // With isDefaultEmpty a missing text comes back empty instead of as the marker, for callers
    // that would rather show nothing.
    std::string GetText(std::string_view key, bool isDefaultEmpty = false) const;

    // Fills the placeholders of the text. A single bool after the key picks the overload above
    // instead, as a plain function wins over a template on an equal match; an int or a string
    // comes here. To format a lone bool, turn it into text first.
    template <class... A>
    requires(sizeof...(A) > 0) std::string GetText(std::string_view key, const A&... arguments)
    const { return Format(GetText(key), arguments...); }

    std::string GetCoinName() const { return GetText("common_coin"); }
    std::string GetJewelName() const { return GetText("common_jewel"); }
    // The id is appended to the prefix as it is: decoration 4002000 is looked up as
    // "deco_name_4002000".
    std::string GetDecoName(int decoId) const { return ById("deco_name_", decoId); }
    std::string GetDecoCategoryName(int categoryType) const { return ById("deco_category_name_", categoryType); }
    std::string GetItemName(int itemId) const { return ById("item_name_", itemId); }
    std::string GetRecipeName(int recipeId) const { return ById("recipe_name_", recipeId); }
    std::string GetQuestNote(int questId) const { return ById("quest_note_", questId); }
    std::string GetBoxName(int boxId) const { return ById("box_", boxId); }
    std::string GetProfileIconName(int iconId) const { return ById("profile_icon_", iconId); }
    // The general word for a profile icon, as opposed to the name of one icon above.
    std::string GetProfileIconName() const { return GetText("common_profile_icon"); }
    std::string GetRarityName(int rarity) const { return ById("rarity_", rarity); }
    // The one getter here that gives an empty text when the name is missing.
    std::string GetNickname(int nicknameId) const { return ById("nickname_", nicknameId, true); }
    std::string GetCostumeName(int costumeId) const { return ById("costume_", costumeId); }
    std::string GetProductName(int jewelId) const { return ById("product_name_", jewelId); }
    std::string GetJewelDiscountLabel(int jewelId) const { return ById("jewel_discount_", jewelId); }
    std::string GetSystemMessageTitle(int messageId) const { return ById("system_msg_title_", messageId); }
    std::string GetSystemMessageContent(int messageId) const { return ById("system_msg_content_", messageId); }
    std::string GetTalkCharaName(int charaId) const { return ById("chara_", charaId); }
    std::string GetTalkContent(int talkId) const { return ById("chara_talk_", talkId); }
    std::string GetOrderBonusLabel(int type) const { return ById("order_bonus_type_", type); }
    std::string GetTipsText(int tipsId) const { return ById("tips_", tipsId); }
    std::string GetCharaBookName(int charaBookId) const { return ById("chara_book_", charaBookId); }
    std::string GetCharaBookDescription(int charaBookId) const { return ById("chara_book_desc_", charaBookId); }
    std::string GetVisitorEventTitle(int eventType) const { return ById("visitor_event_", eventType); }
    std::string GetAlbumName(int albumId) const { return ById("album_", albumId); }
    std::string GetSpecialNetError(int id) const { return ById("special_net_error_", id); }

    std::string GetQuestName(int questId, int itemId) const;
    std::string GetItemGuide(const Item& item) const;
    std::string GetPresentName(PresentType presentType, int targetId) const;

protected:
    void OnInitialized() override;

private:
    // Joins prefix and id into the key, so the prefix has to bring its own trailing underscore.
    std::string ById(std::string_view prefix, int id, bool isDefaultEmpty = false) const;
    // A pointer to the member of the row, so GetText needs no branch per language. It is set in
    // the constructor too, and so is valid before the first fill.
    Str Localize::*column;
};

}  // namespace Olvo::Master
