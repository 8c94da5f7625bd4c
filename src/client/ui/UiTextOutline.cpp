#include "client/ui/UiTextOutline.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextOutline, UiText);

void UiTextOutline::Awake() {
    UiText::Awake();
    edgeColor = color;
    Show();
}

void UiTextOutline::SetColor(Color newColor) {
    edgeColor = newColor;
    Show();
}

void UiTextOutline::SetWhiteOutline(bool on) {
    whiteOutline = on;
    Show();
}

void UiTextOutline::Show() {
    const Color white;
    color = whiteOutline ? edgeColor : white;
    SetOutline(whiteOutline ? white : edgeColor, GetFontSize() * outlineWidth / 4);
}

}  // namespace Olvo
