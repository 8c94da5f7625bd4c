#pragma once

#include <optional>
#include <string>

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
    void SetProgressPercent(int percent);  // it only grows
    void HideProgress();                   // for good
    void AlmostFinish();                   // full, and pulsing until all is ready

    void SlideIn();
    void TakeOver();  // looks like the cover that the scene before left standing, and is nearly done

    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    struct Look {
        std::string tip;
        bool hasGauge;
    };
    static inline std::optional<Look> left;

    int shownPercent = 0;
    Ref<Node> panel;
    Ref<UiText> loadingText;
    Ref<Text> tipsText;
    Ref<UiGauge> gauge;
    Ref<Text> percentText;
    Ref<Drawable> image;
    FIELDS(GaugeProgressBlocker, panel, loadingText, tipsText, gauge, percentText, image)
};

}  // namespace Olvo
