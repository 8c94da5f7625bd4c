/*
 * Builds a ring of eight dots from the template's first and lets a light run round it. Awake
 * copies the dot, Update sets each alpha from the clock, and OnEnable fades the group in after a
 * delay.
 */
#include "client/ui/UiLoading.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiLoading, Component);

// These belong together: DELTA_TIME is ROUND_TIME divided by IMAGE_NUM, and Awake sets the dots an
// eighth of a turn apart.
static constexpr int IMAGE_NUM = 8;
static constexpr double ROUND_TIME = 1;
static constexpr double DELTA_TIME = 0.125, VISIBLE_DELTA_TIME = 0.2;
static constexpr double MIN_ALFA = 0.2;

void UiLoading::Awake() {
    images.push_back(image);
    const Node& first = image->GetNode();
    // The first dot stands at angle 0, so its x is the radius; dot 2, at a quarter turn, lands at
    // (0, radius).
    const float radius = first.Position().x;
    for (int i = 1; i < IMAGE_NUM; i++) {
        Node* node = Node::Create("dot", &GetNode());
        Image* dot = node->Add<Image>();
        dot->SetSprite(image->GetSprite());
        dot->color = image->color;
        dot->touchable = false;
        node->SetSize(first.Size());
        const double angle = i * M_PI / 4;
        node->SetPosition({radius * float(std::cos(angle)), radius * float(std::sin(angle))});
        images.push_back(dot);
    }
}

void UiLoading::OnEnable() {
    GroupAlpha* group = Get<GroupAlpha>();
    if (!group) return;
    // Ends a fade left from an earlier showing, which would otherwise work on the same alpha.
    Tweens::Kill(group);
    group->alpha = 0;
    Tweens::Fade(group, 1, 0.2f)->SetDelay(0.25f);
}

void UiLoading::Update() {
    const double t = std::fmod(Clock::RealTime(), ROUND_TIME);
    for (int i = 0; i < IMAGE_NUM; i++) {
        // Full at the dot's own moment and none from 0.2 s away. At t = 0.25 dot 2 has alpha 1,
        // while dots 1 and 3, 0.125 s off, are lit by 0.375 and have alpha 0.5.
        const double lit =
            std::clamp((VISIBLE_DELTA_TIME - std::abs(t - DELTA_TIME * i)) / VISIBLE_DELTA_TIME, 0.0, 1.0);
        images[size_t(i)]->color.a = float(MIN_ALFA + (1 - MIN_ALFA) * lit);
    }
}

}  // namespace Olvo
