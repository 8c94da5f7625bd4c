/*
 * Keeps a text field free of dividers and within maxCharacters while it is edited. When editing
 * ends, it reads the id from the digits and shows them with dividers.
 */
#include "client/ui/UiInputUserIdField.h"

#include <charconv>

#include "client/ui/UiUserIdText.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiInputUserIdField, TextField);

void UiInputUserIdField::Awake() {
    SetWholeNumbers(true);
    TextField::Awake();
    subscriptions += OnChanged.Subscribe([this](const std::string& typed) { Changed(typed); });
    subscriptions += OnEndEdit.Subscribe([this](const std::string& typed) { Finished(typed); });
}

void UiInputUserIdField::Changed(const std::string& typed) {
    // Finished puts the dividers in itself; without this check they could be stripped again at
    // once.
    if (isWriting) return;
    std::string digits = UiUserIdText::WithoutDividers(typed);
    if (digits.size() > size_t(maxCharacters)) digits.resize(maxCharacters);
    // The caret is counted without the dividers before it, so it stays behind the same digit.
    if (digits != typed) Change(digits, UiUserIdText::WithoutDividers(typed.substr(0, Caret())).size());
}

void UiInputUserIdField::Finished(const std::string& typed) {
    const std::string digits = UiUserIdText::WithoutDividers(typed);
    const char* end = digits.data() + digits.size();
    int id = 0;
    const auto [stop, failure] = std::from_chars(digits.data(), end, id);
    // Empty text, a number too large for int or characters left over all give 0.
    inputId = failure == std::errc() && stop == end ? id : 0;
    isWriting = true;
    SetText(UiUserIdText::WithDividers(digits));
    isWriting = false;
}

}  // namespace Olvo
