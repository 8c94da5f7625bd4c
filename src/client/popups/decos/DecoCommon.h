#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class DecoButtonText;
class Image;
class UiText;
class UiTextCountTotal;

// The face of a decoration, in the list and in its bubble: the picture, and what it takes to place it.
class DecoCommon : public Component {
public:
    enum class DecoStatusType { AVAILABLE = 0, LOCKED_LEVEL = 1, NOT_ENOUGH_RECIPE = 2, UNAVAILABLE = 3 };

    static DecoStatusType StatusOf(const DecoPopupService::DecoStatus& entry);
    DecoStatusType SetData(const DecoPopupService::DecoStatus& entry);

private:
    void ShowCost(const DecoPopupService::DecoStatus& entry);

    Ref<Image> decoImage, rarityIcon, recipeImage;
    Ref<UiText> subNumberText, lockedText;
    Ref<UiTextCountTotal> recipeCountTotal;
    Ref<DecoButtonText> decoButtonText;
    Ref<Node> lockedArea, recipeArea, placedArea;
    FIELDS(DecoCommon, decoImage, rarityIcon, recipeImage, subNumberText, lockedText, recipeCountTotal, decoButtonText,
           lockedArea, recipeArea, placedArea)
};

}  // namespace Olvo
