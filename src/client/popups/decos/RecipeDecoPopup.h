#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Image;
class Text;
namespace Master {
struct Recipe;
}

// A recipe and the decorations that its pieces lead to.
class RecipeDecoPopup : public UiPopupBase {
public:
    void Init(int recipeId);  // closes when there is no such recipe
    void Init(const Master::Recipe& recipe, int havingCount);

private:
    Ref<Text> recipeNameText, recipeCountText;
    Ref<Image> rarityImage, recipeImage;
    const Template* recipeDecoAreaPrefab = nullptr;
    Ref<Node> scrollContent;
    FIELDS(RecipeDecoPopup, recipeNameText, recipeCountText, rarityImage, recipeImage, recipeDecoAreaPrefab,
           scrollContent)
};

}  // namespace Olvo
