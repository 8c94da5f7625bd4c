#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Text;
struct LangData;

// Changes to its language and leads to the title, where all is made anew.
class LanguageButton : public Component {
public:
    void Init(const LangData& lang);

private:
    Ref<Text> text;
    Ref<Node> chosenMark;
    FIELDS(LanguageButton, text, chosenMark)
};

class ChangeLanguagePopup : public UiPopupBase {
public:
    void Awake() override;

private:
    Ref<Node> parent;
    const Template* languageButtonPrefab = nullptr;
    FIELDS(ChangeLanguagePopup, parent, languageButtonPrefab)
};

}  // namespace Olvo
