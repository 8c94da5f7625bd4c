#pragma once

#include <span>
#include <string_view>

#include "base/Event.h"
#include "rules/master/Lang.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

struct LangData {
    Lang lang;
    const char* name;  // in the language itself
    const char* webviewUrlPath;
    int idForApi;
    Str Master::Localize::*column;  // of the text table

    std::string_view GetLangString() const;  // "ZH_TW": travels with names and logins
};

// The display language. Its fonts are the screen's matter: see Outside::SetupFonts.
class LanguageManager {
public:
    static std::span<const LangData> GetLanguages();
    static const LangData* GetCurrentLang();  // null until Init

    static inline Hook<void(Lang)> StoreLang{"LanguageManager::StoreLang"};  // filled by the device's save

    static void Init(Lang saved);

    // Reloads the texts too. What is on screen stays as it is: return to the title afterwards.
    static void ChangeLanguage(const LangData& lang);
};

}  // namespace Olvo
