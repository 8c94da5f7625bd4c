#pragma once
// The pages of the level-up: rows of pictures with their names.

#include <string>
#include <utility>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo {

class HorizontalGroup;
class Image;
class UiText;
namespace Master {
struct Deco;
struct Recipe;
}  // namespace Master

class LevelupBonusItem : public Component {
public:
    void SetData(const Sprite* sprite, const std::string& name, int count);  // 0: no number

private:
    Ref<Image> image;
    Ref<UiText> nameText, countText;
    FIELDS(LevelupBonusItem, image, nameText, countText)
};

class LevelupPage : public Component {
protected:
    void Add(const Sprite* sprite, const std::string& name, int count = 0);

    Ref<UiText> levelText;

private:
    const Template* bonusItemBase = nullptr;
    Ref<HorizontalGroup> itemsLayout;
    FIELDS(LevelupPage, levelText, bonusItemBase, itemsLayout)
};

// What the next level gives: jewels, a title, buildings, a page of the album, something new to make.
class LevelupContent : public LevelupPage {
public:
    void Init();
    void MoveIcons(OptionalPosition position) const;

private:
    void AddAlbum(int level);

    std::vector<std::pair<int, int>> unlockDecos;  // id, count
    const Sprite* unlockAlbumSprite = nullptr;
};

class LevelupRecipeContent : public LevelupPage {
public:
    void Init(int level, const std::vector<const Master::Recipe*>& unlockRecipes);
};

class LevelupDetailContent : public LevelupPage {
public:
    void Init(int level, const std::vector<const Master::Deco*>& unlockDecos);
};

}  // namespace Olvo
