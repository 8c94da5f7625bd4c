#include "client/ui/UiTextOutline.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextOutline, UiText);
COMPONENT(UiTextOutline2, UiText);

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

void UiTextOutline::SetBodyColor(Color newColor) {
    bodyColor = newColor;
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
    color = isFilled ? ShownColor() : bodyColor;
    SetOutline(isFilled ? white : ShownColor(), GetFontSize() * outlineWidth / 4);
}

void UiTextOutline2::Awake() {
    UiText::Awake();
    SetOutline(outlineColor, GetFontSize() * outlineWidth / 4);
}

}  // namespace Olvo
