#pragma once

#include "base/Format.h"
#include "engine/draw/Text.h"

namespace Olvo {

// A text that changes with the game. Every text widget is one, so a template writes <UiTextTime .../> like any text.
class UiText : public Text {
public:
    void SetTextFromKey(const std::string& newKey) { SetText(OfKey(newKey)); }
    template <class... A>
    requires(sizeof...(A) > 0) void SetTextFromKey(const std::string& newKey, const A&... arguments) {
        SetText(Format(OfKey(newKey), arguments...));
    }
    void SetColor(Color newColor) { color = newColor; }
    const std::string& GetLocalizeKey() const { return key; }
};

}  // namespace Olvo
