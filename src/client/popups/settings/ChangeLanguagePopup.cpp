#include "client/popups/settings/ChangeLanguagePopup.h"

#include "client/ui/BlockLayer.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "rules/master/LanguageManager.h"

namespace Olvo {

COMPONENT(LanguageButton, Component);
COMPONENT(ChangeLanguagePopup, UiPopupBase);

void LanguageButton::Init(const LangData& lang) {
    const bool isCurrent = &lang == LanguageManager::GetCurrentLang();
    GetNode().SetName(std::string(lang.GetLangString()));
    text->SetText(lang.name);
    text->SetLanguage(lang.GetLangString());
    chosenMark->SetActive(isCurrent);
    Button* button = Get<Button>();
    button->SetInteractable(!isCurrent);
    button->OnClick([&lang] {
        LanguageManager::ChangeLanguage(lang);
        BlockLayer::LoadTitleScene();
    });
}

void ChangeLanguagePopup::Awake() {
    for (const LangData& lang : LanguageManager::GetLanguages())
        if (auto* button = CopyAs<LanguageButton>(languageButtonPrefab, parent)) button->Init(lang);
}

}  // namespace Olvo
