/*
 * Lays out text with the packed fonts and checks where lines break, what markup does to single
 * glyphs, and which font face a character gets. A layout holds glyphs and lines that are ranges of
 * them, not characters, so a helper matches glyphs back to the text. Fonts::Load comes first in
 * each test, and the language set on Fonts is shared state that changes later lookups.
 */
#include "engine/draw/TextLayout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Olvo {

// The lines that a text is broken into, told by the glyphs of its characters; what hangs over the edge is left out.
static std::vector<std::string> Lines(std::string_view text, TextStyle style) {
    TextLayout layout;
    layout.Lay(text, style);
    std::vector<std::string> lines;
    // Runs on through the whole text and is not reset for a new line, as the lines come in reading
    // order.
    size_t at = 0;
    for (const TextLayout::Line& line : layout.lines) {
        std::string& found = lines.emplace_back();
        for (size_t i = line.first; i < line.last; i++) {
            // In "two<br>three" the four characters of the mark are read and passed over until t
            // matches. The loop ends only on a match, so each glyph of the layout has to stand in
            // the text after at.
            for (;;) {  // skips marks and dropped blanks
                const size_t from = at;
                const Fonts::Glyph glyph = Fonts::Find(NextCharacter(text, at));
                // An index means something only within its face, so both must agree.
                if (glyph.face != layout.glyphs[i].glyph.face || glyph.index != layout.glyphs[i].glyph.index) continue;
                found += text.substr(from, at - from);
                break;
            }
        }
        while (found.ends_with(' ')) found.pop_back();
    }
    return lines;
}

TEST(TextLayout, BreaksWhereEachLanguageMay) {
    Fonts::Load(PACKED_DIR "/fonts");
    struct Case {
        const char* text;
        float width;  // in characters of full width
        std::vector<std::string> lines;
    };
    // In the third case 15 of 17 characters would fit, leaving two alone on the next line, so the
    // break moves back to the comma's phrase, after the eleventh. Latin letters are narrower than
    // full width, which is how "Feed the" fits into 4.6.
    const Case cases[] = {
        {"小麦を植えよう", 3, {"小麦を", "植えよ", "う"}},
        {"小麦だ。さあ", 3, {"小麦", "だ。", "さあ"}},  // no line begins with a full stop
        {"しげみを刈って、農場を広げますか？",
         15,
         {"しげみを刈って、農場を", "広げますか？"}},  // no scrap is left alone
        {"吃過早餐後大多都能解決。", 10, {"吃過早餐後大多都", "能解決。"}},
        {"From today this is your farm.", 12, {"From today this is", "your farm."}},
        {"旅の商人、マルゾだよ。この農場が好きだ。", 14, {"旅の商人、マルゾだよ。", "この農場が好きだ。"}},
        {"我還以為自己記錯日子。你好，我是瓦德羅。", 15, {"我還以為自己記錯日子。", "你好，我是瓦德羅。"}},
        {"ねむいくまさんだよ", 6, {"ねむいくま", "さんだよ"}},
        {"「ムー」と「メー」", 5, {"「ムー」と", "「メー」"}},
        {"牛は「ムー」", 5, {"牛は", "「ムー」"}},                      // nor ends with an opening bracket
        {"おいしいパンを焼きます", 9, {"おいしいパンを", "焼きます"}},  // a word stays whole where little room is lost
        {"Feed the cows", 4.6f, {"Feed the", "cows"}},
        {"one\ntwo<br>three", 20, {"one", "two", "three"}},
        {"", 20, {""}},
    };
    for (const Case& each : cases) {
        TextStyle style;
        style.size = 10;
        // A character of full width is as wide as the size, so a width of 3 becomes 30.
        style.width = each.width * 10;
        EXPECT_EQ(Lines(each.text, style), each.lines) << each.text;
    }
}

TEST(TextLayout, MarkupChangesTheLookAndCanBeOff) {
    Fonts::Load(PACKED_DIR "/fonts");
    TextStyle style;
    style.size = 20;
    TextLayout layout;
    layout.Lay("a<color=#FF000080>b<size=150%>c</size></color><s>d</s> <x> 1<2", style);
    // The known marks leave a, b, c and d. An unknown mark and a lone < are kept as text, which
    // gives 4 + 8 glyphs.
    ASSERT_EQ(layout.glyphs.size(), 4 + std::string(" <x> 1<2").size());
    EXPECT_FALSE(layout.glyphs[0].hasColor);
    EXPECT_EQ(layout.glyphs[1].color, (Color{1, 0, 0, 128 / 255.0f}));
    // 150% of the style's 20. The marks nest, so c lies within the colour as well, and both end
    // before d.
    EXPECT_EQ(layout.glyphs[2].size, 30);
    EXPECT_TRUE(layout.glyphs[3].struck);
    EXPECT_FALSE(layout.glyphs[3].hasColor);

    const std::string typed = "<b>me</b>";
    style.markup = false;
    layout.Lay(typed, style);
    // Nine glyphs, one for each character typed. Laying again replaces the earlier result instead
    // of adding to it.
    EXPECT_EQ(layout.glyphs.size(), typed.size());
}

TEST(Fonts, TellWhatTheyCanShow) {
    Fonts::Load(PACKED_DIR "/fonts");
    for (const char* text : {"Sunny Hill", "牧場ようこそ", "歡迎來到農場", "▼➡●？\u3000"})
        EXPECT_TRUE(Fonts::CanShow(text)) << text;
    // An emoji, a byte that is never valid in UTF-8, and a Thai letter.
    for (const char* text : {"\U0001F404", "\xFF", "\u0E01"}) EXPECT_FALSE(Fonts::CanShow(text)) << text;
}

TEST(Fonts, ANameIsShownInTheFontsOfItsLanguage) {
    Fonts::Load(PACKED_DIR "/fonts");
    // This character is written in both Japanese and Chinese, so only the language decides which
    // face draws it.
    const auto faceOf = [](const char* language) { return Fonts::Find(U'\u7267', language).face; };
    Fonts::SetLanguage("zh_tw");
    EXPECT_NE(faceOf("JA"), faceOf("ZH_TW"));
    EXPECT_EQ(faceOf("EN"), faceOf("ZH_TW")) << "English has none, so it is the reader's";
    // The same lookup for English must now follow the new reader's language.
    Fonts::SetLanguage("ja");
    EXPECT_EQ(faceOf("EN"), faceOf("JA"));
}

}  // namespace Olvo
