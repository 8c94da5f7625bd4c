/*
 * Queues the names of cleared quests and plays one banner at a time. OnQuestCleared starts the
 * first, and TweenFinished goes on until the queue is empty, with locked marking the time between.
 * Meanwhile Update lets the banner glide to the spot that suits the HUD.
 */
#include "client/hud/QuestClearedArea.h"

#include <algorithm>

#include "base/Clock.h"
#include "client/hud/MainUi.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/orders/AllQuestService.h"

namespace Olvo {

COMPONENT(QuestClearedArea, Component);

void QuestClearedArea::Awake() {
    subscriptions += AllQuestService::OnCleared.Subscribe([this](const std::string& name) { OnQuestCleared(name); });
}

Vec2 QuestClearedArea::Place() const {
    const MainUi* hud = MainUi::Instance();
    return !hud || hud->IsUnderPopup() ? corner : overButtons;
}

void QuestClearedArea::Update() {
    constexpr float GLIDE_RATE = 14;
    if (!locked) return;
    Node& node = banner->GetNode();
    // Covers a share of the remaining way per frame: at 1/60 s it is 14/60, about 23%. The cap of
    // 1 keeps a frame longer than 1/14 s from overshooting.
    node.SetOffset(node.Offset() + (Place() - node.Offset()) * std::min(1.0f, GLIDE_RATE * float(Clock::DeltaTime())));
}

void QuestClearedArea::OnQuestCleared(const std::string& name) {
    questNameQueue.push(name);
    if (!locked) ShowQuestName();
}

// The queue must not be empty here; one caller has just pushed a name and the other checks. A
// banner takes 0.2 + 0.2 + 3 + 0.2 = 3.6 seconds.
void QuestClearedArea::ShowQuestName() {
    constexpr float SHOW_DURATION = 3, SCALE_DURATION = 0.2f, FADE_DURATION = 0.2f;
    locked = true;
    nameText->SetText(questNameQueue.front());
    questNameQueue.pop();
    Node& node = banner->GetNode();
    node.SetActive(true);
    // Set at once, so that a new banner doesn't glide in from where the last one stood.
    node.SetOffset(Place());
    node.SetScale({1, 0});
    banner->alpha = 1;
    words->alpha = 0;
    Tweens::Sequence(this)
        ->Append(Tweens::Scale(&node, 1, SCALE_DURATION)->SetEase(Ease::OutBack))
        ->Append(Tweens::Fade(words, 1, FADE_DURATION))
        ->AppendInterval(SHOW_DURATION)
        ->Append(Tweens::Fade(banner, 0, FADE_DURATION))
        ->OnComplete([this] { TweenFinished(); });
}

void QuestClearedArea::TweenFinished() {
    banner->GetNode().SetActive(false);
    locked = false;
    if (!questNameQueue.empty()) ShowQuestName();
}

}  // namespace Olvo
