#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiText;
namespace Master {
struct Deco;
}

// One decoration of a recipe: how many pieces it takes, and whether it can be made.
class RecipeDecoArea : public Component {
public:
    void Init(const Master::Deco& deco, int havingRecipeCount);

private:
    Ref<Image> backgroundImage, decoImage, recipeImage;
    Ref<UiText> recipeNumText, decoNameText;
    Ref<Node> checkImage;
    const Sprite* unavailableSprite = nullptr;
    FIELDS(RecipeDecoArea, backgroundImage, decoImage, recipeImage, recipeNumText, decoNameText, checkImage,
           unavailableSprite)
};

}  // namespace Olvo
