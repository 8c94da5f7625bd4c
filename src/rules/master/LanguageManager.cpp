/*
 * Holds the table of display languages and the one in use. Each entry also names the text column
 * that LocalizeManager reads, so a change of language has to set the current entry before the
 * texts are loaded again.
 */
#include "rules/master/LanguageManager.h"

#include "rules/Outside.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

static const LangData LANGUAGES[] = {
    {Lang::JA, "日本語", "ja", 1, &Master::Localize::ja},
    {Lang::EN, "English", "en", 2, &Master::Localize::en},
    {Lang::ZH_TW, "繁體中文", "zh-tw", 3, &Master::Localize::zhTw},
};
static const LangData* current = nullptr;

std::string_view LangData::GetLangString() const { return NamesOf(lang)[size_t(lang)].name; }

std::span<const LangData> LanguageManager::GetLanguages() { return LANGUAGES; }

const LangData* LanguageManager::GetCurrentLang() { return current; }

void LanguageManager::Init(Lang saved) {
    // A saved value that matches no entry leaves the first one, Japanese.
    current = &LANGUAGES[0];
    for (const LangData& lang : LANGUAGES)
        if (lang.lang == saved) current = &lang;
    if (Outside::SetupFonts) Outside::SetupFonts();  // the server has none
}

void LanguageManager::ChangeLanguage(const LangData& lang) {
    StoreLang(lang.lang);
    Init(lang.lang);
    // Must follow Init, because the reload reads the current language to choose the column.
    MasterDataManager::ReloadLocalize();
}

}  // namespace Olvo
