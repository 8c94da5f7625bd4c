#pragma once

#include <array>

#include "client/farm/FarmGridTouchObject.h"

namespace Olvo {

class AnimationRoot;
class Outline;
class Picture;
class SelectExpansionTile;
namespace Master {
struct Expansion;
}

// A block of land that is still to be bought.
class ExpansionArea : public FarmGridTouchObject {
public:
    static constexpr int GRID_SIZE = 5;

    int ExpansionId = 0;
    int UnlockLevel = 0;
    int UnlockCharacter = 0;  // joins the farm with it; 0: nobody

    void Init(const Master::Expansion& expansion, int backgroundImageNo);
    void ChangeContent(int backgroundNo);
    void InitSignboard();
    bool CanExpansion() const;
    void Touch() override;
    Effect* CreateEffect() override;
    void Expansion();  // pays and opens it

private:
    void ShowCheckExpandPopup(SelectExpansionTile* tile);
    void OnExpanded();
    void FenceOff();
    void LetTreesGo();

    Ref<Node> signboardObject;
    Ref<Picture> decoRenderer;
    Ref<Outline> tileCollider;
    std::array<Ref<Picture>, 4> fences;
    int expansionType = 0;           // kind of picture
    std::shared_ptr<void> iconHold;  // from the payment until the new neighbour has spoken
    FIELDS(ExpansionArea, signboardObject, decoRenderer, tileCollider)
};

// The land that brings a neighbour.
class ExpansionAnimArea : public Component {
public:
    void Init();

private:
    Ref<AnimationRoot> animationSpriteRoot;
    FIELDS(ExpansionAnimArea, animationSpriteRoot)
};

}  // namespace Olvo
