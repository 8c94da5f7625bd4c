#pragma once

#include "client/popups/kit/TimeShortenPopup.h"

namespace Olvo {

// Shows what it costs to finish a timer now, and opens the popup that does it.
class UiTimeShortenButton : public Component {
public:
    void Init(const TimeShortenPopup::ShortenData& data);
    void OnButtonClick();
    void ClosePopup();

    void Awake() override;

private:
    Ref<UiTimeShortenText> timeShortenText;
    OptRef<Node> adImage;  // the mark of a video
    Ref<TimeShortenPopup> popup;
    TimeShortenPopup::ShortenData initData;
    FIELDS(UiTimeShortenButton, timeShortenText, adImage)
};

}  // namespace Olvo
