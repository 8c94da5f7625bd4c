/*
 * Declares the component that leads the player through a list of arrived recipes, and the state it
 * keeps between taps. Both queues are used up from the front, and the receive action is called
 * once they are empty.
 */
#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "client/popups/boxes/OpenCanvasArea.h"
#include "client/sound/SeType.h"

namespace Olvo {

class ArrivalAnimation;

// The second act of an opening: the recipes one by one, each followed by the decorations that it completes.
class RecipeArrivalAnimation : public Component {
public:
    // Links a recipe's rarity to the prefab and the sound of its arrival.
    struct RecipeRarityArrivalData {
        int32_t rarity = 0;
        const Template* prefab = nullptr;
        SeType seType = SeType::NONE;
        FIELDS(RecipeRarityArrivalData, rarity, prefab, seType)
    };

    void Init(OpenCanvasArea& area, const std::vector<RecipeCount>& newRecipes, std::function<void()> onReceive);
    void Click();

    void Update() override;

private:
    using After = OpenCanvasArea::After;
    static constexpr float RECIPE_SCALE1 = 1.1f, RECIPE_SCALE2 = 1, GAUGE_INCREASE_TIME = 0.3f;

    RecipeRarityArrivalData FindArrivalData(int rarity) const;
    void StartRecipeAnimation();
    void ShowNameAndGauge(RecipeCount recipeCount, int havingCount);
    void ShowNext(const Master::Deco* nextDeco);
    bool IsWaitingClick() const;
    void Next(After after);

    std::vector<RecipeRarityArrivalData> recipeArrivalData;
    Ref<OpenCanvasArea> openCanvasArea;
    Ref<ArrivalAnimation> arrivalAnimation;
    std::deque<RecipeCount> recipes;
    // Points to master records, which this class doesn't own.
    std::deque<const Master::Deco*> craftableDecos;
    std::function<void()> receiveAction;
    // False from the start of a recipe until its gauge has taken the new count.
    bool readyToClick = false;
    // The count of the recipe on show, with its arriving pieces included.
    int nextRecipeCount = 0;
    // Only the rarity table is a declared field; the rest is set by Init or while playing.
    FIELDS(RecipeArrivalAnimation, recipeArrivalData)
};

}  // namespace Olvo
