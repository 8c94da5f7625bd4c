/*
 * Edits a UTF-8 text whose caret is a byte offset kept between whole characters. One field at a
 * time has the focus; from Focus to EndEdit it listens to keys, typed text, the input method's
 * draft and presses elsewhere. Press and Insert work out a new text and hand it to Change, which
 * stores it, shows it and raises OnChanged. Show joins text and draft for the display and then
 * places the caret.
 */
#include "engine/ui/TextField.h"

#include <SDL.h>

#include <algorithm>

#include "base/Clock.h"
#include "engine/device/Clipboard.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Text.h"
#include "engine/draw/TextLayout.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPoint.h"

namespace Olvo {

COMPONENT(TextField, Component);

// In UTF-8 the later bytes of a character have the form 10xxxxxx: of the two bytes C3 A9 only the
// second is inner.
static bool IsInner(char byte) { return (byte & 0xC0) == 0x80; }  // not the first of a character

static size_t CountCharacters(std::string_view text) {
    return size_t(std::count_if(text.begin(), text.end(), [](char byte) { return !IsInner(byte); }));
}

void TextField::Awake() {
    display->SetMarkup(false);
    if (!multiLine) display->SetWrap(false);
    Show();
}

void TextField::OnDisable() { EndEdit(); }

void TextField::SetInteractable(bool on) {
    interactable = on;
    if (!on) EndEdit();
}

bool TextField::HandlesPointer(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Click;
}

void TextField::OnPointer(PointerKind kind, PointerEvent& event) {
    if (kind != PointerKind::Click || !interactable || !event.IsMain()) return;
    // The first click only takes the focus, with the caret at the end; a further one places the
    // caret.
    if (!IsFocused()) return Focus();
    const Vec2 point = ScreenPoint::ToLocal(display->GetNode(), event.position);
    const auto distance = [&](size_t at) {  // the nearest line first
        const Vec2 off = CaretPlace(at) - point;
        return std::pair(std::abs(off.y), std::abs(off.x));
    };
    size_t best = 0;
    // The end is tested after the comparison, so the place behind the last character can win too,
    // and an empty text needs no case of its own.
    for (size_t at = 0;; at = Step(at, 1)) {
        if (distance(at) < distance(best)) best = at;
        if (at >= text.size()) break;
    }
    caret = best;
    isAllSelected = false;
    typedAt = Clock::GameTime();
    Show();
}

// --- The keyboard --------------------------------------------------------------------------

void TextField::Focus() {
    if (IsFocused() || !IsLive()) return;
    // The other field must end while it still counts as focused, or EndEdit would return early and
    // leave its subscriptions running.
    if (focused) focused->EndEdit();
    focused = this;
    textBefore = text;
    caret = text.size();
    isAllSelected = false;
    typedAt = Clock::GameTime();
    typing += Keys::OnKey.Subscribe([this](Key key) { Press(key); });
    typing += Keys::OnText.Subscribe([this](const std::string& typed) { Insert(typed); });
    typing += Keys::OnDraft.Subscribe([this](const std::string& now) {
        draft = now;
        Show();
    });
    typing += Pointers::OnPress.Subscribe([this](Node* hit) {
        if (!hit || !hit->IsWithin(&GetNode())) EndEdit();
    });
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StartTextInput();
    Show();
}

void TextField::EndEdit() {
    if (!IsFocused()) return;
    // Cleared first, so that Show hides the caret and a nested call returns at once. OnEndEdit
    // comes last, when a handler can already give the focus to a field again.
    focused = nullptr;
    draft.clear();
    typing.End();
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
    Show();
    OnEndEdit.Raise(text);
}

void TextField::Press(Key key) {
    // Claimed even while a draft is open and the key is otherwise left to the input method.
    if (key == Key::BACK) Keys::ConsumeBack();
    if (!draft.empty()) return;  // the input method's own keys
    const std::string before = text.substr(0, caret), after = text.substr(caret);
    switch (key) {
        case Key::BACK:
            // Raises OnChanged if the text differs, before OnEndEdit reports the restored one.
            if (escapeRestores) SetText(textBefore);
            return EndEdit();
        case Key::ENTER: return multiLine ? Insert("\n") : EndEdit();
        case Key::LEFT: caret = Step(caret, -1); break;
        case Key::RIGHT: caret = Step(caret, 1); break;
        case Key::HOME: caret = 0; break;
        case Key::END: caret = text.size(); break;
        // Returns here because the lines after the switch, meant for caret moves, clear the
        // selection.
        case Key::SELECT_ALL: isAllSelected = !text.empty(); return Show();
        case Key::BACKSPACE:
        case Key::DELETE:
            if (isAllSelected) return Change("", 0);
            // Step finds the whole character: with a two-byte one before a caret at 3, the cut is
            // at 1. At 0 it stays 0 and the text is unchanged.
            if (key == Key::BACKSPACE) return Change(text.substr(0, Step(caret, -1)) + after, Step(caret, -1));
            return Change(before + text.substr(Step(caret, 1)), caret);
        case Key::COPY: return Clipboard::Set(text);
        case Key::CUT: Clipboard::Set(text); return Change("", 0);
        case Key::PASTE: return Insert(Clipboard::Get());
        default: return;
    }
    isAllSelected = false;
    typedAt = Clock::GameTime();
    Show();
}

void TextField::Insert(std::string_view typed) {
    const std::string before = isAllSelected ? "" : text.substr(0, caret),
                      after = isAllSelected ? "" : text.substr(caret);
    std::string added = Accepted(typed);
    if (characterLimit > 0) {
        // The limit counts characters, not bytes, and what is selected does not count, as it is
        // replaced.
        const size_t room = size_t(std::max(0, characterLimit - int(CountCharacters(before + after))));
        size_t end = 0;
        // Stops at the first byte of the character that has no room, so none is cut in half. With
        // a limit of 5 and "abc" there, "xyz" is cut to "xy".
        for (size_t count = 0; end < added.size(); end++)
            if (!IsInner(added[end]) && count++ == room) break;
        added.resize(end);
    }
    // When nothing is left to add, a selected text stays as it was.
    if (!added.empty()) Change(before + added + after, before.size() + added.size());
}

std::string TextField::Accepted(std::string_view typed) const {
    std::string accepted;
    for (char byte : typed) {
        // The cast matters where char is signed: bytes of characters beyond ASCII would be
        // negative and be dropped as control characters.
        if (wholeNumbers ? byte < '0' || byte > '9' : (unsigned char)byte < ' ' && !(multiLine && byte == '\n'))
            continue;
        accepted += byte;
    }
    return accepted;
}

size_t TextField::Step(size_t from, int way) const {
    if (way < 0 && from == 0) return 0;
    // For -1 the unsigned sum wraps round to one less, which is why 0 is dealt with above. A step
    // forward from the end is brought back by the min.
    size_t at = from + size_t(way);
    while (at > 0 && at < text.size() && IsInner(text[at])) at += size_t(way);
    return std::min(at, text.size());
}

// --- The text ------------------------------------------------------------------------------

int TextField::GetLength() const { return int(CountCharacters(text)); }

void TextField::SetText(std::string_view newText) { Change(std::string(newText), newText.size()); }

void TextField::Change(std::string newText, size_t newCaret) {
    isAllSelected = false;
    typedAt = Clock::GameTime();
    const bool isNew = newText != text;
    text = std::move(newText);
    caret = std::min(newCaret, text.size());
    Show();
    // A handler may set the text again: that is stored and shown, but not raised a second time, so
    // the two cannot call each other endlessly.
    if (!isNew || isChanging) return;
    isChanging = true;
    // A handler may also destroy the field; the reference tells whether its members can still be
    // written.
    const Ref<TextField> self = this;
    OnChanged.Raise(text);
    if (self) isChanging = false;
}

void TextField::Show() {
    if (!display) return;
    std::string shown = text;
    // The draft is only in the display, not in the text, until the input method delivers it
    // through Insert. It hides the placeholder as well.
    shown.insert(caret, draft);
    display->SetText(shown);
    if (placeholder) placeholder->SetActive(shown.empty());
    if (caretMark) caretMark->SetActive(IsFocused());
    ShowCaret();
}

// Several lines stand at the upper left, and are broken only where the text says so.
Vec2 TextField::CaretPlace(size_t byte) const {
    if (!multiLine) return {display->CaretX(byte), caretMark ? caretMark->Position().y : 0};
    TextLayout upToCaret;
    const TextStyle style{.size = display->GetFontSize(), .markup = false, .letterWidth = display->GetLetterWidth()};
    // The added bar is the last glyph and so marks the caret's x. It also gives a line to a caret
    // that stands right after a line break.
    upToCaret.Lay(display->GetText().substr(0, byte) + "|", style);
    const Rect room = display->GetNode().LocalRect();
    const float lineHeight = upToCaret.size.y / float(upToCaret.lines.size());
    // Middle of the last line: three lines of 20 are 60 high, so y is 50 below the top.
    return {room.min.x + upToCaret.glyphs.back().x, room.max.y - upToCaret.size.y + lineHeight / 2};
}

// A long text moves aside so that the caret stays in view, and the input method's window opens below it.
void TextField::ShowCaret() {
    Node& words = display->GetNode();
    const auto [x, y] = IsFocused() ? CaretPlace(caret + draft.size()) : Vec2{};
    // With the right edge at 200 and the caret at 230, the words move 36 to the left; without
    // focus they go back to 0.
    const float beyond = IsFocused() && !multiLine ? std::max(0.0f, x + 6 - words.LocalRect().max.x) : 0;
    if (!multiLine) words.SetOffset({-beyond, words.Offset().y});
    if (!IsFocused()) return;
    if (caretMark) caretMark->SetPosition({x, y});
    if (!Surface::HasWindow()) return;
    int width = 0, height = 0;
    SDL_GetWindowSize(Surface::Window(), &width, &height);
    // Taken after the words have moved, and as a share, because window and surface may differ in
    // size. SDL counts y downwards, hence 1 - y.
    const Vec2 share = ScreenPoint::ToSurface(words, {x, y}) / Surface::Size();
    const SDL_Rect place{int(share.x * float(width)), int((1 - share.y) * float(height)), 1, 24};
    SDL_SetTextInputRect(&place);
}

void TextField::Update() {
    if (!IsFocused() || !caretMark) return;
    const double since = Clock::GameTime() - typedAt;
    // Shown for the first 0.55 of each second since the last edit or caret move, so the caret is
    // visible right after typing.
    caretMark->SetActive(std::fmod(since, 1.0) < 0.55);
}

}  // namespace Olvo
