#pragma once

#include <queue>
#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class GroupAlpha;
class Text;

// The banner that names each cleared quest, one after the other.
class QuestClearedArea : public Component {
public:
    void Awake() override;
    void Update() override;

private:
    void OnQuestCleared(const std::string& name);
    void ShowQuestName();
    void TweenFinished();
    Vec2 Place() const;

    Ref<GroupAlpha> banner, words;
    Ref<Text> nameText;
    Vec2 corner, overButtons;
    std::queue<std::string> questNameQueue;
    bool locked = false;  // a banner is playing
    FIELDS(QuestClearedArea, banner, words, nameText, corner, overButtons)
};

}  // namespace Olvo
