/*
 * Turns a string into lines of placed glyphs. ReadCharacters first makes a flat list of letters,
 * each with the size, colour, glyph and advance that the marks before it call for. Lay then asks
 * FindEnd for one line end after another and copies the letters over with their x. A line that is
 * too long ends at the best break noted on the way, which need not be the last one that fits.
 * Alignment is left to the caller: x counts from the line's own left edge and baselines count down
 * from the top of the text.
 */
#include "engine/draw/TextLayout.h"

#include <algorithm>
#include <charconv>

#include "engine/draw/FontFace.h"

namespace Olvo {

static constexpr float LINE_HEIGHT = 1.25f, ASCENT = 0.97f;  // in parts of the font size, the same for all languages

// `at` must be inside the text. A sequence that breaks off leaves `at` on the byte that did not
// belong, which is then read as a character of its own.
char32_t NextCharacter(std::string_view text, size_t& at) {
    const auto first = uint8_t(text[at++]);
    if (first < 0x80) return first;
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    // The mask keeps the payload of the first byte: C3 A9 has one more byte, so 3 << 6 | 0x29
    // gives U+00E9.
    char32_t character = first & (0x3F >> more);
    for (int i = 0; i < more; i++) {
        if (at >= text.size() || (uint8_t(text[at]) & 0xC0) != 0x80) return 0xFFFD;
        character = character << 6 | (uint8_t(text[at++]) & 0x3F);
    }
    return more > 0 && character <= 0x10FFFF ? character : 0xFFFD;
}

// --- Markup --------------------------------------------------------------------------------

struct Letter {
    char32_t code;
    TextLayout::Placed look;
};

struct Marks {
    std::vector<float> sizes;
    std::vector<Color> colors;
    int bold = 0, struck = 0;
};

static bool ReadColor(std::string_view text, Color& color) {
    static constexpr std::pair<std::string_view, uint32_t> NAMES[] = {
        {"white", 0xFFFFFFFF}, {"black", 0x000000FF},  {"red", 0xE5533DFF},   {"green", 0x4E9A3DFF},
        {"blue", 0x3F8FD2FF},  {"yellow", 0xF2B632FF}, {"orange", 0xEE8A2FFF}};
    uint32_t bits = 0;
    if (text.starts_with('#')) {
        const char* end = text.data() + text.size();
        const auto [stop, failure] = std::from_chars(text.data() + 1, end, bits, 16);
        // Only "#" with 6 or 8 digits passes, so "#E5533D" is moved up by 8 bits and gets the full
        // alpha FF.
        if (failure != std::errc() || stop != end || (text.size() != 7 && text.size() != 9)) return false;
        if (text.size() == 7) bits = bits << 8 | 0xFF;
    } else {
        for (const auto& [name, value] : NAMES)
            if (name == text) bits = value;
        // 0 stands for an unknown name, which works because each name in the table has a value
        // other than 0.
        if (!bits) return false;
    }
    color = {float(bits >> 24) / 255, float(bits >> 16 & 255) / 255, float(bits >> 8 & 255) / 255,
             float(bits & 255) / 255};
    return true;
}

// "130%" of the text's own size, or a size.
static bool ReadSize(std::string_view text, float own, float& size) {
    float number = 0;
    const auto [stop, failure] = std::from_chars(text.data(), text.data() + text.size(), number);
    const std::string_view rest = text.substr(size_t(stop - text.data()));
    // Put as a negation so that "nan", which from_chars accepts, is refused as well. With an own
    // size of 28, "130%" gives 36.4.
    if (failure != std::errc() || !(number > 0 && number < 1000) || (!rest.empty() && rest != "%")) return false;
    size = rest.empty() ? number : own * number / 100;
    return true;
}

// False when this is no mark of ours: then it is text.
static bool ReadMark(std::string_view mark, float ownSize, Marks& marks) {
    if (mark.starts_with("color=")) {
        Color color;
        if (!ReadColor(mark.substr(6), color)) return false;
        marks.colors.push_back(color);
    } else if (mark.starts_with("size=")) {
        float size = 0;
        if (!ReadSize(mark.substr(5), ownSize, size)) return false;
        marks.sizes.push_back(size);
    } else if (mark == "/color") {
        if (!marks.colors.empty()) marks.colors.pop_back();
    } else if (mark == "/size") {
        if (!marks.sizes.empty()) marks.sizes.pop_back();
    } else if (mark == "b" || mark == "/b") {
        // Counted, so that nested marks end with the outermost one; a closing mark too many is
        // swallowed and does not go below 0.
        marks.bold = std::max(0, marks.bold + (mark == "b" ? 1 : -1));
    } else if (mark == "s" || mark == "/s") {
        marks.struck = std::max(0, marks.struck + (mark == "s" ? 1 : -1));
    } else {
        return false;
    }
    return true;
}

static void ReadCharacters(std::string_view text, const TextStyle& style, std::vector<Letter>& into) {
    Marks marks;
    into.clear();
    for (size_t at = 0; at < text.size();) {
        char32_t code = 0;
        if (style.markup && text[at] == '<') {
            const size_t end = text.find('>', at);
            const std::string_view mark = end == std::string_view::npos ? "" : text.substr(at + 1, end - at - 1);
            if (mark == "br") code = '\n';
            if (code || ReadMark(mark, style.size, marks)) at = end + 1;
            if (!code && at == end + 1) continue;
        }
        if (!code) code = NextCharacter(text, at);
        // Other control characters vanish, so "\r\n" ends one line and not two.
        if (code < ' ' && code != '\n') {
            if (code != '\t') continue;
            code = ' ';
        }
        Letter& character = into.emplace_back();
        character.code = code;
        TextLayout::Placed& look = character.look;
        look.size = marks.sizes.empty() ? style.size : marks.sizes.back();
        look.hasColor = !marks.colors.empty();
        if (look.hasColor) look.color = marks.colors.back();
        look.bold = style.bold || marks.bold > 0;
        look.struck = marks.struck > 0;
        look.x = 0;
        look.glyph = code == '\n' ? Fonts::Glyph() : Fonts::Find(code, style.language);
        look.advance = look.glyph.face ? look.glyph.face->Advance(look.glyph.index) * look.size : 0;
        // Also holds for characters without a glyph, which keep their column empty.
        if (style.letterWidth > 0) look.advance = style.letterWidth * look.size;
    }
}

// --- Where a line may end ------------------------------------------------------------------

static bool IsWide(char32_t c) {
    return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) ||
           (c >= 0x20000 && c < 0x30000);
}

static bool IsOneOf(char32_t c, std::u32string_view set) { return set.find(c) != std::u32string_view::npos; }

static bool MayBreakBetween(char32_t before, char32_t after) {
    static constexpr std::u32string_view NOT_FIRST =
        U"、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝〕〉》」』】〜…‥％℃ぁぃぅぇぉっゃゅょゎんァィゥェォッャュョヮヵヶ,.:;"
        U"!?"
        U")]}%'\"";
    static constexpr std::u32string_view NOT_LAST = U"（［｛〔〈《「『【￥＄([{$";
    // The bans come before the permissions and hold even after a blank. FindEnd goes against them
    // when a line offers no break at all.
    if (IsOneOf(after, NOT_FIRST) || IsOneOf(before, NOT_LAST)) return false;
    return before == ' ' || before == U'\u3000' || before == '-' || IsWide(before) || IsWide(after);
}

static bool IsBlank(char32_t c) { return c == ' ' || c == U'\u3000'; }

static bool EndsSentence(char32_t c) { return IsOneOf(c, U"。！？"); }
static bool EndsClause(char32_t c) { return EndsSentence(c) || IsOneOf(c, U"、，"); }

// Japanese reads best when a line ends with a phrase: after a mark, after the particle "wo", or where a new word
// begins after the kana that end the one before.
static bool EndsPhrase(char32_t before, char32_t after) {
    auto isHiragana = [](char32_t c) { return c >= 0x3041 && c <= 0x309F; };
    return EndsClause(before) || IsOneOf(before, U"」』を") || (isHiragana(before) && !isHiragana(after)) ||
           (IsBlank(before) && IsWide(after));
}

// Whether a break here leaves the last line no more than a short word, or the tail of a Japanese or Chinese one.
static bool LeavesScrap(const std::vector<Letter>& all, size_t at) {
    // Counts to the next line end or the end of the text: a rest of "world" is a scrap, "worlds"
    // is not. The loop stops once the rest is long enough, so a long text costs no more.
    const size_t scrap = IsWide(all[at].code) ? 3 : 5;
    size_t end = at;
    while (end < all.size() && end - at <= scrap && all[end].code != '\n') end++;
    return end - at <= scrap;
}

// Where a line that is too long could end, the best first; 0: nowhere.
struct LineBreaks {
    // Each holds the rightmost place of its kind. 0 can mean nowhere because a break lies behind
    // at least one letter.
    size_t sentence = 0, clause = 0, phrase = 0, earlyPhrase = 0, withoutScrap = 0, last = 0;

    void Note(const std::vector<Letter>& all, size_t at, float filled) {
        // `filled` is the part of the width used before the break. A sentence, clause or phrase
        // may end the line early only above 0.68, or it would look torn off.
        static constexpr float WELL_FILLED = 0.68f, LEAST_FILLED = 0.3f;
        const bool endsPhrase = EndsPhrase(all[at - 1].code, all[at].code);
        last = at;
        if (filled > WELL_FILLED) {
            if (EndsSentence(all[at - 1].code)) sentence = at;
            if (EndsClause(all[at - 1].code)) clause = at;
            if (endsPhrase) phrase = at;
            if (!LeavesScrap(all, at)) withoutScrap = at;
        } else if (filled > LEAST_FILLED && endsPhrase) {
            earlyPhrase = at;
        }
    }

    size_t Best(const std::vector<Letter>& all) const {
        if (sentence) return sentence;
        if (clause) return clause;
        if (phrase) return phrase;
        // Without such an end the last break wins, unless it leaves a scrap. Then a phrase that
        // fills between 0.3 and 0.68 of the line is accepted, or else the last well-filled break
        // that leaves more behind it.
        if (!last || !LeavesScrap(all, last)) return last;
        return earlyPhrase ? earlyPhrase : withoutScrap ? withoutScrap : last;
    }
};

// The end of the line that begins at `from`.
static size_t FindEnd(const std::vector<Letter>& all, size_t from, float width) {
    float x = 0;
    LineBreaks breaks;
    for (size_t i = from; i < all.size(); i++) {
        if (all[i].code == '\n') return i;
        // Breaks are noted in front of the first letter after the blanks, so the blanks stay on
        // the old line. It happens before the letter's advance is added, so x is the width up to
        // the break.
        if (i > from && !IsBlank(all[i].code) && MayBreakBetween(all[i - 1].code, all[i].code))
            breaks.Note(all, i, width > 0 ? x / width : 1);
        x += all[i].look.advance;
        // Blanks may hang over the edge.
        if (x <= width + 0.01f || i == from || IsBlank(all[i].code)) continue;
        const size_t best = breaks.Best(all);
        // With nowhere to break, the word is cut before the letter that went over the edge. That
        // is never the line's first letter, so Lay gets ahead by at least one each time.
        return best ? best : i;
    }
    return all.size();
}

// --- Lines ---------------------------------------------------------------------------------

void TextLayout::Lay(std::string_view text, const TextStyle& style) {
    // Kept for the thread so that its memory is used again by the next text.
    static thread_local std::vector<Letter> all;
    ReadCharacters(text, style, all);
    glyphs.clear();
    lines.clear();
    size = {};
    // The <= gives an empty text one line and "a\n" a second, empty one, which takes its height
    // from the style.
    for (size_t from = 0; from <= all.size();) {
        const size_t end = FindEnd(all, from, style.width);
        Line line{glyphs.size(), 0, 0, 0};
        float tallest = from < end ? 0 : style.size, x = 0;
        for (size_t i = from; i < end; i++) {
            Placed& placed = glyphs.emplace_back(all[i].look);
            placed.x = x;
            x += placed.advance;
            // Blanks at the end do not count, so they cannot push a centred or right-aligned line
            // aside.
            if (!IsBlank(all[i].code)) line.width = x;
            tallest = std::max(tallest, placed.size);
        }
        line.last = glyphs.size();
        // Half of the extra spacing goes above the letters. Size 28 with spacing 1 has its
        // baseline at 27.16 and is 35 high; with spacing 1.2 these are 30.66 and 42.
        line.baseline = size.y + tallest * (ASCENT + LINE_HEIGHT * (style.lineSpacing - 1) / 2);
        size = {std::max(size.x, line.width), size.y + tallest * LINE_HEIGHT * style.lineSpacing};
        lines.push_back(line);

        from = end;
        if (from == all.size()) break;
        if (all[from].code == '\n') from++;
        else
            while (from < all.size() && IsBlank(all[from].code)) from++;
    }
}

}  // namespace Olvo
