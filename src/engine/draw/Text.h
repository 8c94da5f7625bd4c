#pragma once
// A text in the rectangle of its node.

#include <memory>
#include <string>

#include "base/Event.h"
#include "engine/draw/Drawable.h"

namespace Olvo {

struct TextShape;
struct TextStyle;

enum class TextAlign {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight
};

class Text : public Drawable {
public:
    // The game's text table. Texts that have a key take their words from it when they are made.
    static inline Hook<std::string(const std::string& key)> OfKey{"Text::OfKey"};

    Text();
    ~Text() override;

    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);
    float GetLetterWidth() const { return letterWidth; }
    float GetFontSize() const { return fontSize; }
    void SetFontSize(float size);
    void SetAlign(TextAlign newAlign);
    void SetWrap(bool wraps);
    void SetMarkup(bool isMarkup);  // off for whatever other players wrote
    void SetOutline(Color newColor, float width);
    void SetAutoSize(float smallest);         // shrinks down to this size to fit its rectangle; 0 = off
    void SetLanguage(std::string_view name);  // whose fonts come first; none = the current one's

    Vec2 PreferredSize() const;  // on as many lines as the text itself has
    float PreferredHeight(float width) const;
    float CaretX(size_t byte) const;  // left edge of the character at this byte of a one-line text, local

    Rect Bounds() const override;
    bool IsHit(Vec2 local) const override;
    void Draw(Painter& painter) override;
    void Awake() override;
    void OnEnable() override;
    void NodeChanged(Change change) override;

protected:
    std::string key;

private:
    TextStyle Style() const;
    const TextShape& Shape() const;
    void BuildQuads(TextShape& shape, float pixelsPerUnit) const;
    void Renew();
    void Fit();

    std::string text, language;
    float fontSize = 28;
    float minFontSize = 0;
    float lineSpacing = 1;
    float letterWidth = 0;  // above 0, in parts of the font size: letters stand in columns
    float outlineWidth = 0;
    Color outlineColor{0, 0, 0, 1};
    TextAlign align = TextAlign::MiddleCenter;
    bool wrap = true;
    bool markup = true;
    bool bold = false;
    bool fitWidth = false, fitHeight = false;  // the node takes the size of the text
    mutable std::unique_ptr<TextShape> shape;
    FIELDS(Text, text, key, fontSize, minFontSize, lineSpacing, letterWidth, outlineWidth, outlineColor, align, wrap,
           markup, bold, fitWidth, fitHeight)
};

ENUM_NAMES(TextAlign, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter,
           BottomRight)

}  // namespace Olvo
