#pragma once

#include <functional>
#include <optional>

#include "client/popups/decos/DecoCommon.h"

namespace Olvo {

class UiButton;
class UiCharaList;

// The bubble over a tapped decoration: its name, who comes to play with it, and the button that places it.
class DecoDetailArea : public Component {
public:
    using DecoStatus = DecoPopupService::DecoStatus;

    void Init(std::function<void(const DecoStatus&)> onButtonClicked);
    void Show(const DecoStatus& entry, Vec2 position, const Sprite* availableSprite, const Sprite* unavailableSprite);
    bool Hide();  // false: it was not shown

private:
    void ShowNames(const Master::Deco& deco, DecoCommon::DecoStatusType status);

    Ref<UiText> decoNameText, unknownDecoNameText, recipeNameText;
    Ref<UiButton> button;
    Ref<UiCharaList> linkCharaList;
    std::optional<DecoStatus> decoStatus;
    FIELDS(DecoDetailArea, decoNameText, unknownDecoNameText, recipeNameText, button, linkCharaList)
};

}  // namespace Olvo
