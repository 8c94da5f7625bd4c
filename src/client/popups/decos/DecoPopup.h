#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "client/popups/decos/RaritySprites.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ScrollHelper.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class CraftTabContent;
class DecoDetailArea;
class EventTrigger;
class RecipeTabContent;
class ShowUserHelpButton;
class Toggle;

// The catalogue: one page of what can be placed on the farm, one of the recipes. A tap on a decoration opens its
// bubble, whose button hands it to the farm.
class DecoPopup : public UiPopupBase {
public:
    using StartPlacingDeco = std::function<void(const PlacingDeco&)>;

    void Init(StartPlacingDeco startPlacingDeco);
    bool HideDetailArea();  // false: it was not open

    void Awake() override;

private:
    void OnRecipeTabChanged(bool isOn);
    void OnDecoClicked(Vec2 position, const DecoPopupService::DecoStatus& deco);
    void OnPopupClick();

    Ref<EventTrigger> popupEventTrigger;
    Ref<ShowUserHelpButton> helpButton;
    Ref<Toggle> recipeTab;
    Ref<CraftTabContent> craftTabContent;
    Ref<RecipeTabContent> recipeTabContent;
    Ref<DecoDetailArea> decoDetailArea;
    std::vector<RaritySprites> raritySprites;
    std::optional<ScrollHelper> scrollHelper;
    bool recipeLoaded = false;
    FIELDS(DecoPopup, popupEventTrigger, helpButton, recipeTab, craftTabContent, recipeTabContent, decoDetailArea,
           raritySprites)
};

}  // namespace Olvo
