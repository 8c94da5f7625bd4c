#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/records/Amounts.h"

namespace Olvo {

class AnimationRoot;
class Image;
class OpenCanvasArea;

// The first act of an opening: the box comes, waits for a tap and springs open. Then the taps belong to what arrives.
class OpenAnimation : public Component {
public:
    enum class Kind { BOX, LOOT_BOX };
    enum class AnimationName { START, START_IDLE, OPEN, AFTER };

    // `receiveAction` is called once, by the last tap; without anything to show, at once.
    void InitRecipe(const std::string& openPrefabName, const std::vector<RecipeCount>& recipes,
                    std::function<void()> receiveAction, Kind newKind);
    void InitCostume(const std::string& openPrefabName, int costumeId, std::function<void()> receiveAction);
    void SetTitle(const std::string& title);

    void Start() override;
    void OnDestroy() override;

private:
    void InitCommon(const std::string& openPrefabName, const char* backgroundName);
    template <class Arrival, class Contents>
    void PrepareArrival(const char* templateName, Contents contents, std::function<void()> receiveAction);
    Routine Run();
    void PlayCurrent();
    void PlayNext();
    void PlayEnded();
    void Click();
    bool IsWaitingClick() const { return current == AnimationName::START_IDLE; }
    bool IsLast() const { return current == AnimationName::AFTER; }

    Ref<OpenCanvasArea> openCanvasArea;
    Ref<Image> backgroundImage;
    Ref<Node> boxStage, lootBoxStage, arrivalStage;  // a box stands on its foot, a loot box has its middle there
    Ref<AnimationRoot> root;
    Kind kind = Kind::LOOT_BOX;
    AnimationName current = AnimationName::START;
    std::function<void()> StartArrivalAction;
    Subscription tap;
    bool isMusicLow = false;
    FIELDS(OpenAnimation, openCanvasArea, backgroundImage, boxStage, lootBoxStage, arrivalStage)
};

}  // namespace Olvo
