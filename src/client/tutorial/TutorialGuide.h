#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

namespace Olvo {

class GroupAlpha;
class Image;

// A finger that shows a slide again and again. It makes way while the player's own is on the screen.
class TutorialGuide : public Component {
public:
    using Way = std::function<std::vector<Vec2>()>;  // what is still to be done; asked before each round

    void Show(Way newWay, const Sprite* carried);
    void Hide();
    void SetMoveEace(Ease x, Ease y) { moveXEace = x, moveYEace = y; }  // of the first stretch, from the next round on
    std::vector<Vec2> Points() const { return way ? way() : std::vector<Vec2>(); }

    void Update() override;

private:
    TweenRef DoGuideMove(const std::vector<Vec2>& points);

    Ref<GroupAlpha> hand;
    Ref<Node> finger;
    Ref<Image> carriedImage;
    Way way;
    TweenRef round;
    Ease moveXEace = Ease::Linear, moveYEace = Ease::Linear;
    FIELDS(TutorialGuide, hand, finger, carriedImage)
};

}  // namespace Olvo
