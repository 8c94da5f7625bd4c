/*
 * Shows a string in the rectangle of its node through two caches: the lines in units, and the
 * quads of their glyphs for one pixel scale. Setters that alter the lines mark the layout stale,
 * while alignment and outline only set the quads' scale to 0. Draw has to call Shape before it
 * looks at the scale, since a new layout resets it too. Where the node takes its size from the
 * text, Fit measures with a layout apart from the cached one and resizes the node.
 */
#include "engine/draw/Text.h"

#include <algorithm>

#include "base/Clock.h"
#include "engine/draw/FontFace.h"
#include "engine/draw/Painter.h"
#include "engine/draw/TextLayout.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Text, Drawable);

// The lines, and their quads for the size in pixels at which they are shown.
struct TextShape {
    TextLayout layout;
    bool stale = true;
    Vec2 room;  // the rectangle it was laid out for
    int fonts = 0;

    struct Quad {
        int page;
        Rect box;  // from the node's point
        Rect uv;
        Color color;  // of its own
        bool hasColor, isOutline;
    };
    std::vector<Quad> quads;
    // At 0, Draw finds any positive scale too far off and builds the quads even while the text
    // moves.
    float scale = 0;  // pixels for each unit, 0: to be built
    int glyphs = 0;

    float lastScale = 0;
    Vec2 lastPlace;
    // With -2 even a first draw in frame 0 counts as new, since 0 > -2 + 1.
    int64_t lastFrame = -2;
};

Text::Text() : shape(std::make_unique<TextShape>()) {}
Text::~Text() = default;

// --- What it says --------------------------------------------------------------------------

void Text::Renew() {
    shape->stale = true;
    Fit();
    Changed();
}

void Text::SetText(std::string_view newText) {
    if (text == newText) return;
    text = newText;
    Renew();
}

void Text::SetFontSize(float size) {
    if (fontSize == size) return;
    fontSize = size;
    Renew();
}

void Text::SetAlign(TextAlign newAlign) {
    align = newAlign;
    shape->scale = 0;
}

void Text::SetWrap(bool wraps) {
    wrap = wraps;
    Renew();
}

void Text::SetMarkup(bool isMarkup) {
    markup = isMarkup;
    Renew();
}

void Text::SetOutline(Color newColor, float width) {
    outlineColor = newColor;
    outlineWidth = width;
    shape->scale = 0;
}

void Text::SetAutoSize(float smallest) {
    minFontSize = smallest;
    Renew();
}

void Text::SetLanguage(std::string_view name) {
    language = name;
    Renew();
}

// --- Size ----------------------------------------------------------------------------------

TextStyle Text::Style() const { return {fontSize, INFINITY, lineSpacing, markup, bold, language, letterWidth}; }

static Vec2 Measure(std::string_view text, const TextStyle& style) {
    static thread_local TextLayout layout;
    layout.Lay(text, style);
    return layout.size;
}

Vec2 Text::PreferredSize() const { return Measure(text, Style()); }

float Text::PreferredHeight(float width) const {
    TextStyle style = Style();
    if (wrap) style.width = width;
    return Measure(text, style).y;
}

// The width is settled first because the height depends on it. Rounding up keeps a text that is
// laid out again in its own width from breaking: 100.2 becomes 101.
void Text::Fit() {
    if ((!fitWidth && !fitHeight) || !IsLive()) return;
    const Vec2 size = GetNode().Size(), whole = PreferredSize();
    const float width = fitWidth ? std::ceil(whole.x) : size.x;
    GetNode().SetSize({width, fitHeight ? std::ceil(PreferredHeight(width)) : size.y});
}

void Text::Awake() {
    if (!key.empty()) SetText(OfKey(key));
}

void Text::OnEnable() {
    Drawable::OnEnable();
    Fit();
}

void Text::NodeChanged(Change change) {
    Drawable::NodeChanged(change);
    if (change == PLACE && fitHeight && !fitWidth && GetNode().Size().x != shape->room.x) Fit();
}

// Lays out again when the text is stale, the node has another size or the fonts have a new
// generation. Quads of the old lines are dropped by the scale of 0.
const TextShape& Text::Shape() const {
    TextShape& now = *shape;
    const Vec2 room = GetNode().Size();
    if (!now.stale && now.room == room && now.fonts == Fonts::Generation()) return now;
    now.stale = false;
    now.room = room;
    now.fonts = Fonts::Generation();
    now.scale = 0;

    TextStyle style = Style();
    // In a width of 0 nearly every character would get a line of its own, so such a node is laid
    // out unbroken.
    const bool wraps = wrap && room.x > 0;
    if (wraps) style.width = room.x;
    now.layout.Lay(text, style);
    if (minFontSize <= 0 || room.x <= 0) return now;
    auto fits = [&] {
        return now.layout.size.x <= room.x + 0.5f && (now.layout.size.y <= room.y + 0.5f || room.y <= 0);
    };
    // From 28 down to 20 the sizes are 26.3, 24.7, 23.3, 21.9, 20.5 and, through the max, exactly
    // 20. What does not fit even then is kept as it is. Marked sizes in percent shrink along,
    // plain numbers do not.
    while (!fits() && style.size > minFontSize) {
        style.size = std::max(minFontSize, style.size * 0.94f);
        now.layout.Lay(text, style);
    }
    return now;
}

// Relies on the enum's order, three to a row from the top: BottomCenter is 7, so x is 1 / 2 and y
// is 1 - 2 / 2 = 0.
static Vec2 AnchorOf(TextAlign align) { return {float(int(align) % 3) / 2, 1 - float(int(align) / 3) / 2}; }

// Y grows upwards: 40 units of text centred in a rectangle from 0 to 100 begin at 70 and end at
// 30.
static Vec2 UpperLeft(const Rect& rect, Vec2 size, TextAlign align) {
    const Vec2 anchor = AnchorOf(align);
    return {Lerp(rect.min.x, rect.max.x - size.x, anchor.x), Lerp(rect.min.y + size.y, rect.max.y, anchor.y)};
}

float Text::CaretX(size_t byte) const {
    TextStyle style = Style();
    style.markup = false;
    const std::string_view whole = text;
    // Blanks at the end of a line add nothing to its width, so a bar is set behind them and its
    // own width taken off again.
    const float before = Measure(std::string(whole.substr(0, byte)) + "|", style).x - Measure("|", style).x;
    return UpperLeft(GetNode().LocalRect(), Measure(whole, style), align).x + before;
}

Rect Text::Bounds() const {
    const Rect own = GetNode().LocalRect();
    if (text.empty()) return own;
    const Vec2 size = Shape().layout.size, corner = UpperLeft(own, size, align);
    const Vec2 edge{outlineWidth + 4, outlineWidth + 4};
    return own.Joined({Vec2{corner.x, corner.y - size.y} - edge, Vec2{corner.x + size.x, corner.y} + edge});
}

bool Text::IsHit(Vec2 local) const { return GetNode().LocalRect().Contains(local); }

// --- Drawing -------------------------------------------------------------------------------

// Glyphs are drawn at the size in pixels that the surface shows, and each line begins on a whole pixel.
void Text::BuildQuads(TextShape& into, float pixelsPerUnit) const {
    into.scale = pixelsPerUnit;
    // Noted before the glyphs are drawn: if drawing them starts a new generation, the next Draw
    // sees the difference and builds again.
    into.glyphs = GlyphPages::Generation();
    into.quads.clear();
    const TextLayout& layout = into.layout;
    const Rect own = GetNode().LocalRect();
    const float top = UpperLeft(own, layout.size, align).y;
    const float outline = outlineWidth * pixelsPerUnit;
    auto add = [&](const TextLayout::Placed& placed, Vec2 start, bool isOutline) {
        if (!placed.glyph.face) return;
        const float x = start.x + placed.x * pixelsPerUnit, size = placed.size * pixelsPerUnit;
        // Splits x into a whole pixel and the nearest quarter: 10.3 gives pixel 10 and phase 1,
        // 10.9 gives pixel 11 and phase 0. From 48 pixels on the quarter is dropped.
        const float whole = std::floor(x + 0.125f);
        const int phase = size < 48 ? std::clamp(int((x - whole + 0.125f) * 4), 0, 3) : 0;
        const FontFace::Shape& glyph =
            placed.glyph.face->Draw({placed.glyph.index, size, isOutline ? outline : 0, phase, placed.bold});
        if (glyph.place.page < 0) return;
        const Vec2 corner = Vec2{whole, start.y} + glyph.offset;
        const Rect box{{corner.x, -corner.y - glyph.size.y}, {corner.x + glyph.size.x, -corner.y}};
        const Rect& uv = glyph.place.uv;
        // Kept in units, so the same quads can be drawn at a slightly different scale. The box has
        // y upwards and the page downwards, hence the swapped uv.
        into.quads.push_back({glyph.place.page,
                              {box.min / pixelsPerUnit, box.max / pixelsPerUnit},
                              {{uv.min.x, uv.max.y}, {uv.max.x, uv.min.y}},
                              placed.color,
                              placed.hasColor,
                              isOutline});
    };
    // A bar 0.3 of the size above the baseline, at least one pixel thick: size 24 at a quarter
    // pixel per unit gets 4 units instead of 2.
    auto strike = [&](const TextLayout::Placed& placed, Vec2 start) {
        const float x = start.x / pixelsPerUnit + placed.x, y = -start.y / pixelsPerUnit + placed.size * 0.3f;
        const Vec2 white = GlyphPages::White();
        into.quads.push_back({0,
                              {{x, y}, {x + placed.advance, y + std::max(placed.size / 12, 1 / pixelsPerUnit)}},
                              {white, white},
                              placed.color,
                              placed.hasColor,
                              false});
    };
    // All outlines come first, so that none covers the face of a neighbouring letter.
    for (bool isOutline : {true, false}) {
        if (isOutline && outline <= 0) continue;
        for (const TextLayout::Line& line : layout.lines) {
            const float left = UpperLeft(own, {line.width, 0}, align).x;
            const Vec2 start{std::round(left * pixelsPerUnit), std::round((line.baseline - top) * pixelsPerUnit)};
            for (size_t i = line.first; i < line.last; i++) {
                add(layout.glyphs[i], start, isOutline);
                if (layout.glyphs[i].struck && !isOutline) strike(layout.glyphs[i], start);
            }
        }
    }
}

void Text::Draw(Painter& painter) {
    if (text.empty() || color.a <= 0) return;
    Shape();
    TextShape& now = *shape;

    // While it grows, shrinks or moves it is drawn as it is; at rest it is sharp.
    const Matrix& m = painter.ToPixels();
    // The length of the transformed y axis, which a rotation leaves unchanged.
    const float scale = Vec2{m.c, m.d}.Length();
    if (scale <= 0) return;
    const bool isNew = Clock::FrameCount() > now.lastFrame + 1;
    const bool isResting = isNew || std::abs(scale - now.lastScale) < 0.001f * scale;
    // Quads built for scale 2 serve between 1.4 and 2.8 while the scale is changing.
    const bool isFarOff = scale > now.scale * 1.4f || scale < now.scale * 0.7f;
    if (now.glyphs != GlyphPages::Generation() || (isResting && now.scale != scale) || isFarOff) BuildQuads(now, scale);
    const Vec2 place{m.e, m.f};
    const bool isUpright = m.b == 0 && m.c == 0 && m.a > 0;
    // Lines begin on whole pixels counted from the node's point, so that point must lie on one
    // too. Snapped in motion, the text would move in jerks.
    if (isUpright && now.scale == scale && (isNew || place == now.lastPlace)) painter.SnapToPixels();
    now.lastScale = scale;
    now.lastPlace = place;
    now.lastFrame = Clock::FrameCount();

    for (const TextShape::Quad& quad : now.quads) {
        const Color& own = quad.isOutline ? outlineColor : quad.color;
        // A colour of its own still fades with the text: alpha 0.5 in a text of alpha 0.5 gives
        // 0.25.
        const Color tint = quad.isOutline || quad.hasColor ? own.WithAlpha(own.a * color.a) : color;
        painter.Quad(GlyphPages::Page(quad.page), quad.box, quad.uv, tint);
    }
}

}  // namespace Olvo
