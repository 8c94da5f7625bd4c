#pragma once
// A text that the player edits. One field has the keyboard at a time; a touch elsewhere, Enter or Escape ends that.

#include <string>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class Text;
enum class Key;

class TextField : public Component, public PointerHandler {
public:
    Event<const std::string&> OnChanged;  // its text may be replaced in here, without another event
    Event<const std::string&> OnEndEdit;

    const std::string& GetText() const { return text; }
    void SetText(std::string_view newText);
    void ReplaceText(std::string newText) { Change(std::move(newText), caret); }  // the caret stays
    bool IsFocused() const { return focused == this; }
    void Focus();
    void EndEdit();
    int GetLength() const;  // in characters
    int GetCharacterLimit() const { return characterLimit; }
    void SetWholeNumbers(bool on) { wholeNumbers = on; }
    void SetInteractable(bool on);

    static TextField* Focused() { return focused; }

    void Awake() override;
    void Update() override;  // the caret blinks
    void OnDisable() override;
    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    size_t Caret() const { return caret; }
    void Change(std::string newText, size_t newCaret);

private:
    void Insert(std::string_view typed);
    void Press(Key key);
    void Show();
    void ShowCaret();
    Vec2 CaretPlace(size_t byte) const;  // in the display
    std::string Accepted(std::string_view typed) const;
    size_t Step(size_t from, int way) const;  // over one whole character

    Ref<Text> display;
    OptRef<Node> placeholder;    // while it is empty
    OptRef<Node> caretMark;      // a child of the display
    int32_t characterLimit = 0;  // none
    bool wholeNumbers = false;   // digits only
    bool multiLine = false;
    bool interactable = true;
    bool escapeRestores = false;  // what it held before the edit; else Escape keeps what was typed

    std::string text, draft, textBefore;
    size_t caret = 0;  // byte
    bool isAllSelected = false;
    bool isChanging = false;
    double typedAt = 0;
    Subscriptions typing;
    static inline TextField* focused = nullptr;
    FIELDS(TextField, display, placeholder, caretMark, characterLimit, wholeNumbers, multiLine, interactable,
           escapeRestores)
};

}  // namespace Olvo
