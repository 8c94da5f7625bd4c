#pragma once

#include <functional>
#include <string>

#include "client/popups/kit/TimeShortenPopup.h"

namespace Olvo {

class UiTimeGauge;
class UiTimeShortenButton;

// A running timer with its gauge and the button that finishes it, beside the thing that it belongs to.
class UiProgressArea : public Component {
public:
    void Init(const TimeShortenPopup::ShortenData& initData, std::function<void()> onFinished);
    void SetTitleText(const std::string& title);
    void HideShortenButton();
    void UpdateDisable();

    void SetPosition(const Node& base, bool inScreenFlag = false);
    void SetPosition(Vec2 position, float parentHeight, float parentWidth, bool inScreenFlag);

private:
    Ref<UiText> titleText;
    Ref<UiTimeGauge> uiTimeGauge;
    Ref<UiTimeShortenButton> shortenButton;
    FIELDS(UiProgressArea, titleText, uiTimeGauge, shortenButton)
};

}  // namespace Olvo
