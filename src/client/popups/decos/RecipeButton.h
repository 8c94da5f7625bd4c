#pragma once

#include <functional>

#include "base/Fields.h"
#include "client/popups/decos/CatalogueEntry.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class Image;
class UiButton;
class UiGauge;
class UiText;
class UiTextCountTotal;

// A recipe in the catalogue's list, with the way to its next decoration. Its node is named `recipe_{id}`.
class RecipeButton : public CatalogueEntry {
public:
    void Init(const DecoPopupService::RecipeStatus& entry, const Sprite* availableSprite,
              const Sprite* unavailableSprite, std::function<void()> onClick);

private:
    void ShowProgress(const DecoPopupService::RecipeStatus& entry);

    Ref<Image> backgroundImage, recipeImage, rarityImage;
    Ref<UiButton> button;
    Ref<UiText> nameText, nextText, lockedText;
    Ref<Node> nextDecoArea;
    Ref<UiTextCountTotal> recipeCountTotal;
    Ref<UiGauge> gauge;
    FIELDS(RecipeButton, backgroundImage, recipeImage, rarityImage, button, nameText, nextText, lockedText,
           nextDecoArea, recipeCountTotal, gauge)
};

}  // namespace Olvo
