#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Tween;
class UiGauge;
class UiPopupBase;
class UiTextNumber;
namespace Master {
struct Level;
}

// The level, and the way to the next one as far as the flying experience has landed. It opens the level-up.
class LevelButton : public Component {
public:
    UiPopupBase* CheckLevelUp();  // the popup, when one was due
    Routine StartupCoroutine();   // ends when the level-ups that were due are taken

    void Awake() override;

private:
    void SetUpLevel(int level);
    void Refresh();
    void XpDiffUiChanged(int diff);
    void OnLevelChanged(int level);
    void UpdatXpTextAndGauge();
    void MoveGauge(float to);

    Ref<UiGauge> gauge;
    Ref<UiTextNumber> levelNumText, xpNumText;
    Ref<Node> xpLabel;
    const Master::Level* nextLevel = nullptr;  // null at the highest one
    int xpToNextLevel = 0;                     // below 0: what is carried over
    Ref<UiPopupBase> levelUp;                  // for this level
    float filled = 1;                          // of the gauge, as it is drawn
    FIELDS(LevelButton, gauge, levelNumText, xpNumText, xpLabel)
};

}  // namespace Olvo
