#pragma once

#include <optional>

#include "client/ui/UiText.h"

namespace Olvo {

// Words that stay readable on any ground: white with an edge in the text's colour, or the other way round.
class UiTextOutline : public UiText {
public:
    Color GetColor() const { return isAwake ? edgeColor : color; }  // the one that is not white
    void SetColor(Color newColor);
    void SetBodyColor(Color newColor);            // of the letters, in place of white
    void CoverColor(std::optional<Color> cover);  // shown in its place, until it is none again
    Color ShownColor() const { return coverColor.value_or(edgeColor); }
    void SetWhiteOutline(bool on);
    void SetWarning(bool on);  // the colour fills the letters, unless it is covered

    void Awake() override;

private:
    void Show();

    float outlineWidth = 0.36f;  // 1: a quarter of the font size
    bool whiteOutline = false;
    bool isWarning = false;
    Color edgeColor, bodyColor;
    std::optional<Color> coverColor;
    bool isAwake = false;  // until then `color` holds what the template said
    FIELDS(UiTextOutline, outlineWidth, whiteOutline)
};

// Keeps its own colour, and has an edge in another one.
class UiTextOutline2 : public UiText {
public:
    void Awake() override;

private:
    float outlineWidth = 0.36f;  // as above
    Color outlineColor{0, 0, 0, 1};
    FIELDS(UiTextOutline2, outlineWidth, outlineColor)
};

}  // namespace Olvo
