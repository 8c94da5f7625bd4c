#pragma once
// What buttons and toggles have in common: a look for each state. Only the first finger or the mouse presses them.

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class Drawable;
class Tween;
struct Sprite;

class Selectable : public Component, public PointerHandler {
public:
    enum class State { NORMAL, PRESSED, DISABLED };

    bool IsInteractable() const { return interactable && !locked; }
    void SetInteractable(bool on);
    void SetLocked(bool on);  // whatever SetInteractable says meanwhile
    State GetState() const { return state; }
    const Sprite* NormalSprite() const;
    const Sprite* PressedSprite() const { return pressedSprite; }
    void SetSprites(const Sprite* normal, const Sprite* pressed);

    void Awake() override;
    void OnDisable() override;
    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    virtual void StateChanged(State) {}  // after it looks so
    virtual void Clicked() = 0;          // only while it is interactable

private:
    void SetPressed(bool on);
    void Refresh();
    void Show();
    void ShowTint(Color tint);
    void ShowScale(float factor);

    OptRef<Drawable> target;  // what is tinted and changes its picture; else the node's own
    bool interactable = true, locked = false;
    Color pressedTint, disabledTint;
    const Sprite* pressedSprite = nullptr;
    const Sprite* disabledSprite = nullptr;
    float pressedScale = 1;  // of the node, with a soft spring

    const Sprite* normalSprite = nullptr;
    // Whatever differs from what was shown last has been written by others (a fade, a pulse), and is the normal look.
    Color normalColor, shownColor;
    Vec2 normalScale{1, 1}, shownScale{1, 1};
    float scaleFactor = 1;
    State state = State::NORMAL;
    bool isPressed = false;
    bool isReady = false;  // awake
    std::shared_ptr<Tween> spring;
    FIELDS(Selectable, target, interactable, pressedTint, disabledTint, pressedSprite, disabledSprite, pressedScale)
};

}  // namespace Olvo
