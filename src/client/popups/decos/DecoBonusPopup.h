#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class DecoBonusItemList;
class UiText;
class UiTextTime;

// Which decorations shorten all production now, by how much, and for how long.
class DecoBonusPopup : public UiPopupBase {
public:
    void Init();
    void Update() override { UpdateRemainingTime(); }

private:
    void UpdateRemainingTime();

    Ref<UiTextTime> timeText;
    Ref<UiText> bonusText;
    Ref<DecoBonusItemList> decoBonusItemList;
    FIELDS(DecoBonusPopup, timeText, bonusText, decoBonusItemList)
};

}  // namespace Olvo
