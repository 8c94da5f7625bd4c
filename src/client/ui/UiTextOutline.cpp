#include "client/ui/UiTextOutline.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextOutline, UiText);

void UiTextOutline::Awake() {
    UiText::Awake();
    edgeColor = color;
    isAwake = true;
    Show();
}

void UiTextOutline::SetColor(Color newColor) {
    color = edgeColor = newColor;
    if (isAwake) Show();
}

void UiTextOutline::CoverColor(std::optional<Color> cover) {
    coverColor = cover;
    if (isAwake) Show();
}

void UiTextOutline::SetWhiteOutline(bool on) {
    whiteOutline = on;
    Show();
}

void UiTextOutline::SetWarning(bool on) {
    isWarning = on;
    if (isAwake) Show();
}

void UiTextOutline::Show() {
    const Color white;
    const bool isFilled = whiteOutline || (isWarning && !coverColor);
    color = isFilled ? ShownColor() : white;
    SetOutline(isFilled ? white : ShownColor(), GetFontSize() * outlineWidth / 4);
}

}  // namespace Olvo
