#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/records/Amounts.h"

namespace Olvo {

namespace Master {
struct Deco;
}
class ArrivalCreatableDecoWindow;
class Image;
class UiGauge;
class UiText;
class UiTextCountTotal;

// The words of an opening: what has arrived, how far it brings the next decoration, and what a tap will do.
class OpenCanvasArea : public Component {
public:
    void SetTitle(const std::string& title);
    void ShowOpenHint(bool isShown);  // and the title with it
    void ShowNextHint(bool isShown);

    void SetName(const std::string& name);  // hidden until ShowName
    void ShowName();
    void StartRecipeAnimation(const RecipeCount& recipeCount);
    void ShowRecipeGauge(const Master::Deco* nextDeco, int havingCount);
    void SetRecipeCount(int recipeCount);
    void SetNotExistsNextDeco(int recipeCount);

    // After another window the next one leaves a breath.
    enum class After { TAP, WINDOW };
    void ShowCraftableDeco(After after, int recipeCount, const Master::Deco& deco);
    bool IsDecoAreaActive() const;  // or about to be
    ArrivalCreatableDecoWindow& GetDecoArea() const;

private:
    static constexpr float DECO_WINDOW_DELAY_TIME = 0.2f;

    Ref<UiText> titleText, presentNameText, countText;
    Ref<Node> openHint, nextHint, nameArea, gaugeArea;
    Ref<Image> nextDecoImage;
    Ref<UiTextCountTotal> recipeCountTotal;
    Ref<UiGauge> gauge;
    Ref<ArrivalCreatableDecoWindow> decoArea;
    bool isDecoComing = false;
    FIELDS(OpenCanvasArea, titleText, presentNameText, countText, openHint, nextHint, nameArea, gaugeArea,
           nextDecoImage, recipeCountTotal, gauge, decoArea)
};

}  // namespace Olvo
