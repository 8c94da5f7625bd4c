#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Drawable;
class Text;
class UiGauge;
class UiText;

// Covers the screen with a message, a gauge and a tip: logins and downloads.
class GaugeProgressBlocker : public Component {
public:
    void SetTextFromKey(const char* key);
    void SetProgressPercent(int percent);
    void HideProgress();  // for good
    void AlmostFinish();  // full, and pulsing until all is ready

    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<UiText> loadingText;
    Ref<Text> tipsText;
    Ref<UiGauge> gauge;
    Ref<Text> percentText;
    Ref<Drawable> image;
    FIELDS(GaugeProgressBlocker, loadingText, tipsText, gauge, percentText, image)
};

}  // namespace Olvo
