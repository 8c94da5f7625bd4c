#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Slider;
class Text;

// The two volumes. They are heard while a slider moves, and saved when the popup closes.
class SoundSettingPopup : public UiPopupBase {
public:
    void Awake() override;
    void OnDestroy() override;

private:
    void Bind(Slider& slider, Text& number, float& volume);
    void Apply() const;

    Ref<Slider> bgmSlider, seSlider;
    Ref<Text> bgmNumText, seNumText;
    float bgmVolume = 1, seVolume = 1;
    FIELDS(SoundSettingPopup, bgmSlider, seSlider, bgmNumText, seNumText)
};

}  // namespace Olvo
