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

bool Selectable::HandlesPointer(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

void Selectable::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    if (kind == PointerKind::Down) SetPressed(true);
    else if (kind == PointerKind::Up) SetPressed(false);
    else if (interactable) Clicked();
}

void Selectable::SetPressed(bool on) {
    isPressed = on;
    Refresh();
}

void Selectable::Refresh() {
    const State now = !interactable ? State::DISABLED : isPressed ? State::PRESSED : State::NORMAL;
    if (now == state || !isReady) return;
    if (spring) spring->Complete();
    if (state == State::NORMAL) {  // others may have changed its look meanwhile
        normalScale = GetNode().Scale();
        if (target) normalColor = target->color;
        if (const auto* image = dynamic_cast<Image*>(target.Get())) normalSprite = image->GetSprite();
    }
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
    if (target) target->color = normalColor * (pressed ? pressedTint : disabled ? disabledTint : Color());
    if (auto* image = dynamic_cast<Image*>(target.Get()); image && (pressedSprite || disabledSprite)) {
        const Sprite* other = pressed ? pressedSprite : disabled ? disabledSprite : nullptr;
        image->SetSprite(other ? other : normalSprite);
    }
    if (pressedScale == 1) return;
    Node& node = GetNode();
    const Vec2 scale = normalScale * (pressed ? pressedScale : 1);
    if (node.IsActive())
        spring = Tweens::Scale(&node, scale, pressed ? 0.06f : 0.18f)->SetEase(pressed ? Ease::OutQuad : Ease::OutBack);
    else node.SetScale(scale);
}

}  // namespace Olvo
