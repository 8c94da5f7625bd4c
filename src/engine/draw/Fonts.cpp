#include "engine/draw/Fonts.h"

#include <array>
#include <unordered_map>
#include <vector>

#include "base/Log.h"
#include "engine/draw/FontFace.h"
#include "engine/draw/TextLayout.h"

namespace Olvo::Fonts {

struct FontFile {
    const char* name;
    float weight;
};
static constexpr FontFile FILES[] = {
    {"Quicksand-Bold.ttf", 0},  // letters and digits of all languages
    {"MTLmr3m.ttf", 0.03f},
    {"DroidSansFallbackFull.ttf", 0.03f},
    {"DejaVuSans-Bold.ttf", 0},  // arrows, bullets and other signs
};
static constexpr int COUNT = std::size(FILES);

// Chinese has more characters than the round Japanese font; a mixture in one word looks worse than the plain one.
static constexpr std::array<int, COUNT> ORDER = {0, 1, 2, 3}, CHINESE_ORDER = {0, 2, 1, 3};

struct State {
    std::array<FontFace*, COUNT> faces{};
    bool chinese = false;
    int generation = 1;
    std::unordered_map<char32_t, Glyph> found[2];
};

static State& Get() {
    static auto* state = new State();
    return *state;
}

static bool IsChinese(std::string_view language) { return language.starts_with("zh") || language.starts_with("ZH"); }

void Load(const std::string& folder) {
    State& state = Get();
    for (int i = 0; i < COUNT; i++)
        if (!state.faces[size_t(i)])
            state.faces[size_t(i)] = FontFace::Open(folder + "/" + FILES[i].name, FILES[i].weight);
    for (auto& table : state.found) table.clear();
    state.generation++;
}

void SetLanguage(std::string_view language) {
    Get().chinese = IsChinese(language);
    Get().generation++;
}

int Generation() { return Get().generation; }

// The Chinese font sets comma and brackets in the middle of a gap, but not its full stop.
static bool IsPunctuation(char32_t c) { return (c >= 0x3001 && c <= 0x3011) || (c >= 0xFF01 && c <= 0xFF1F); }

static Glyph Look(char32_t character, bool chinese) {
    for (int i : chinese && !IsPunctuation(character) ? CHINESE_ORDER : ORDER) {
        FontFace* face = Get().faces[size_t(i)];
        if (const uint32_t index = face ? face->GlyphOf(character) : 0) return {face, index};
    }
    return {};
}

Glyph Find(char32_t character, std::string_view language) {
    const bool hasOwnFonts = !language.empty() && language != "EN" && language != "en";
    const bool chinese = hasOwnFonts ? IsChinese(language) : Get().chinese;
    auto [at, isNew] = Get().found[chinese].try_emplace(character);
    if (!isNew) return at->second;
    Glyph glyph = Look(character, chinese);
    if (!glyph.face) glyph = Look(U'\u25A1', chinese);
    return at->second = glyph;
}

bool CanShow(std::string_view text) {
    for (size_t at = 0; at < text.size();) {
        const char32_t character = NextCharacter(text, at);
        if (character > 0xFFFF || character == 0xFFFD || !Look(character, Get().chinese).face) return false;
    }
    return true;
}

}  // namespace Olvo::Fonts
