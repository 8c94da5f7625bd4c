#include "engine/draw/Text.h"

#include "engine/draw/Painter.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Text, Drawable);

struct TextLayout {
    Vec2 size;
};

Text::Text() = default;
Text::~Text() = default;

void Text::SetText(std::string_view newText) { text = newText; }
void Text::SetFontSize(float size) { fontSize = size; }
void Text::SetAlign(TextAlign newAlign) { align = newAlign; }
void Text::SetWrap(bool wraps) { wrap = wraps; }
void Text::SetMarkup(bool isMarkup) { markup = isMarkup; }
void Text::SetBold(bool isBold) { bold = isBold; }
void Text::SetAutoSize(float smallest) { minFontSize = smallest; }

void Text::SetOutline(Color newColor, float width) {
    outlineColor = newColor;
    outlineWidth = width;
}

Vec2 Text::PreferredSize() const { return {fontSize * 0.5f * float(text.size()), fontSize * 1.3f * lineSpacing}; }
float Text::PreferredHeight(float) const { return fontSize * 1.3f; }
float Text::CaretX(size_t byte) const { return GetNode().LocalRect().min.x + fontSize * 0.5f * float(byte); }
void Text::Draw(Painter&) {}

}  // namespace Olvo
