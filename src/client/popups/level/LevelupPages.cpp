#include "client/popups/level/LevelupPages.h"

#include <algorithm>

#include "client/assets/SpriteManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/LayoutGroup.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(LevelupBonusItem, Component);
COMPONENT(LevelupPage, Component);
COMPONENT(LevelupContent, LevelupPage);
COMPONENT(LevelupRecipeContent, LevelupPage);
COMPONENT(LevelupDetailContent, LevelupPage);

void LevelupBonusItem::SetData(const Sprite* sprite, const std::string& name, int count) {
    image->SetSprite(sprite);
    nameText->SetText(name);
    if (count > 0) countText->SetTextFromKey("common_number", count);
}

// A long row moves closer together, then shrinks to the page.
void LevelupPage::Add(const Sprite* sprite, const std::string& name, int count) {
    constexpr float SMALL_SPACE_SIZE = 8;
    Node& row = itemsLayout->GetNode();
    CopyAs<LevelupBonusItem>(bonusItemBase, &row)->SetData(sprite, name, count);
    if (row.ChildCount() > 3) itemsLayout->SetSpacing({SMALL_SPACE_SIZE, 0});
    row.SetScale(std::min(1.0f, row.Size().x / itemsLayout->PreferredSize().x));
}

void LevelupContent::Init() {
    const auto& texts = MasterDataManager::Localize;
    const int level = CoreDataService::GetLevel() + 1;
    levelText->SetTextFromKey("popup_levelup_from_to", level - 1, level);

    if (const Master::Level* next = CoreDataService::GetNextLevel(); next && next->lvupJewel > 0)
        Add(Sprites::Find("jewel"), texts.GetJewelName(), next->lvupJewel);

    const auto& nicknames = MasterDataManager::Nickname.GetRows();
    if (const auto found = std::ranges::find(nicknames, level, &Master::Nickname::lv); found != nicknames.end())
        Add(SpriteManager::GetNicknameSprite(found->id), texts.GetNickname(found->id), 1);

    unlockDecos = MasterDataManager::Facility.GetUnlockedDecoList(level);
    for (const auto& [decoId, count] : unlockDecos)
        Add(SpriteManager::GetDecoThumbSprite(decoId), texts.GetDecoName(decoId), count);

    AddAlbum(level);

    const auto& items = MasterDataManager::Item.GetValues();
    if (const auto found = std::ranges::find(items, level, &Master::Item::unlockLv); found != items.end())
        Add(SpriteManager::GetItemSprite((*found)->id), texts.GetItemName((*found)->id));
}

void LevelupContent::AddAlbum(int level) {
    const auto& albums = MasterDataManager::Album.GetValues();
    const auto found = std::ranges::find(albums, level, &Master::Album::lv);
    if (found == albums.end() || !MasterDataManager::Setting.GetBoolValue("album_enabled")) return;
    unlockAlbumSprite = SpriteManager::GetAlbumThumbSprite((*found)->id);
    Add(unlockAlbumSprite, MasterDataManager::Localize.GetText("popup_album_title"));
}

void LevelupContent::MoveIcons(OptionalPosition position) const {
    MoveIconLayer::FacilityAndAlbumUnlocked(unlockDecos, unlockAlbumSprite, position);
}

void LevelupRecipeContent::Init(int level, const std::vector<const Master::Recipe*>& unlockRecipes) {
    levelText->SetTextFromKey("popup_levelup_sys_unlock_lv", level);
    for (const Master::Recipe* recipe : unlockRecipes)
        Add(SpriteManager::GetRecipeSprite(recipe->id), MasterDataManager::Localize.GetRecipeName(recipe->id));
}

void LevelupDetailContent::Init(int level, const std::vector<const Master::Deco*>& unlockDecos) {
    levelText->SetTextFromKey("popup_levelup_sys_unlock_lv", level);
    for (const Master::Deco* deco : unlockDecos)
        Add(SpriteManager::GetDecoThumbSprite(deco->id), MasterDataManager::Localize.GetDecoName(deco->id));
}

}  // namespace Olvo
