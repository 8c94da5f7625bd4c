/*
 * Works out one state from the interactable, locked and pressed flags and gives it a look. Setters
 * and pointer events change a flag and call Refresh, which acts only on a real change after Awake:
 * first Show for tint, picture and scale, then StateChanged. What was written last is remembered,
 * so that a colour or scale set by others in between becomes the new normal one.
 */
#include "engine/ui/Selectable.h"

#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(Selectable, Component);

void Selectable::Awake() {
    if (!target) target = Get<Drawable>();
    isReady = true;
    Refresh();
}

void Selectable::OnDisable() { SetPressed(false); }

void Selectable::SetInteractable(bool on) {
    interactable = on;
    Refresh();
}

void Selectable::SetLocked(bool on) {
    locked = on;
    Refresh();
}

bool Selectable::HandlesPointer(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

void Selectable::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    if (kind == PointerKind::Down) SetPressed(true);
    else if (kind == PointerKind::Up) SetPressed(false);
    else if (IsInteractable()) Clicked();
}

void Selectable::SetPressed(bool on) {
    // Noted even while disabled, so a node that becomes interactable under the finger goes
    // straight to PRESSED.
    isPressed = on;
    Refresh();
}

void Selectable::Refresh() {
    const State now = !IsInteractable() ? State::DISABLED : isPressed ? State::PRESSED : State::NORMAL;
    if (now == state || !isReady) return;
    // Must come before the state changes: NormalSprite reads the image only while the state is
    // still NORMAL.
    normalSprite = NormalSprite();
    state = now;
    Show();
    StateChanged(now);
}

const Sprite* Selectable::NormalSprite() const {
    const auto* image = dynamic_cast<Image*>(target.Get());
    return state == State::NORMAL && image ? image->GetSprite() : normalSprite;
}

void Selectable::SetSprites(const Sprite* normal, const Sprite* pressed) {
    auto* image = dynamic_cast<Image*>(target.Get());
    if (!image) return;
    pressedSprite = pressed;
    normalSprite = normal;
    const Sprite* other = state == State::PRESSED ? pressedSprite : state == State::DISABLED ? disabledSprite : nullptr;
    image->SetSprite(other ? other : normal);
}

void Selectable::Show() {
    const bool pressed = state == State::PRESSED, disabled = state == State::DISABLED;
    if (target) ShowTint(pressed ? pressedTint : disabled ? disabledTint : Color());
    if (auto* image = dynamic_cast<Image*>(target.Get()); image && (pressedSprite || disabledSprite)) {
        const Sprite* other = pressed ? pressedSprite : disabled ? disabledSprite : nullptr;
        image->SetSprite(other ? other : normalSprite);
    }
    if (pressedScale == 1) return;
    // Two springs at once would both write the scale. The new one starts from the factor reached
    // so far, so a quick release does not jump.
    if (spring) spring->Kill();
    const float factor = pressed ? pressedScale : 1;
    if (!GetNode().IsActive() || factor == scaleFactor) return ShowScale(factor);
    spring = Tweens::Value(this, scaleFactor, factor, pressed ? 0.06f : 0.18f, [this](float now) { ShowScale(now); });
    spring->SetEase(pressed ? Ease::OutQuad : Ease::OutBack);
}

void Selectable::ShowTint(Color tint) {
    // Colour and alpha are compared apart. If a fade changes only the alpha of a pressed node,
    // taking over the whole colour would make the tinted one normal, and a tint of 0.5 would next
    // show as 0.25.
    const Color now = target->color;
    if (now.r != shownColor.r || now.g != shownColor.g || now.b != shownColor.b)
        normalColor = {now.r, now.g, now.b, normalColor.a};
    if (now.a != shownColor.a) normalColor.a = now.a;
    target->color = shownColor = normalColor * tint;
}

void Selectable::ShowScale(float factor) {
    // A scale other than the last shown one came from elsewhere and is the new base for the
    // factor.
    if (GetNode().Scale() != shownScale) normalScale = GetNode().Scale();
    scaleFactor = factor;
    shownScale = normalScale * factor;
    GetNode().SetScale(shownScale);
}

}  // namespace Olvo
