#pragma once

#include "base/Format.h"
#include "engine/draw/Text.h"

namespace Olvo {

// A text of the game's text table. Every text widget is one, so a template writes <UiTextTime .../> like any text.
class UiText : public Text {
public:
    void SetTextFromKey(std::string_view key);
    template <class... A>
        requires(sizeof...(A) > 0)
    void SetTextFromKey(std::string_view key, const A&... arguments) { SetText(Format(OfKey(key), arguments...)); }
    void SetColor(Color newColor) { color = newColor; }
    const std::string& GetLocalizeKey() const { return localizeKey; }

    void Awake() override;

protected:
    static std::string OfKey(std::string_view key);

private:
    std::string localizeKey;
    FIELDS(UiText, localizeKey)
};

}  // namespace Olvo
