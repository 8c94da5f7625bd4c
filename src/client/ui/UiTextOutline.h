#pragma once

#include "client/ui/UiText.h"

namespace Olvo {

// Words that stay readable on any ground: white with an edge in the text's colour, or the other way round.
class UiTextOutline : public UiText {
public:
    Color GetColor() const { return edgeColor; }  // the one that is not white
    void SetColor(Color newColor);
    void SetWhiteOutline(bool on);

    void Awake() override;

private:
    void Show();

    float outlineWidth = 0.36f;  // 1: a quarter of the font size
    bool whiteOutline = false;
    Color edgeColor;
    FIELDS(UiTextOutline, outlineWidth, whiteOutline)
};

}  // namespace Olvo
