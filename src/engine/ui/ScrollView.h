#pragma once
// Moves its content behind its viewport: by fingers, with inertia and a soft stop at the ends, by the mouse's wheel,
// or by code at any time. Who derives from it calls the base's drag functions first.

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class ScrollView : public Component, public PointerHandler {
public:
    bool horizontal = false, vertical = true;  // which ways a finger may move it
    bool inertia = true;
    bool elastic = true;

    Event<> OnMoved;  // the content is elsewhere than in the last frame

    Node* Content() const { return content; }
    Node* Viewport() const { return viewport ? viewport.Get() : &GetNode(); }
    Vec2 ContentPosition() const { return content->Offset(); }
    void SetContentPosition(Vec2 offset);  // stays as it is set, and stops the movement
    void StopMovement() { velocity = {}; }
    bool IsDragged() const { return isDragged; }

    virtual void OnBeginDrag(PointerEvent& event);
    virtual void OnDrag(PointerEvent& event);
    virtual void OnEndDrag(PointerEvent& event);
    virtual void OnWheel(PointerEvent& event);

    void OnEnable() override;
    void OnDisable() override;
    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

    static void UpdateAll(float seconds);  // called by the frame loop

private:
    void Advance(float seconds);
    Rect ContentRect() const;         // in the viewport's units
    Vec2 Overshoot(Vec2 move) const;  // what brings it back between the ends after such a move
    Vec2 Allowed(Vec2 move) const { return {horizontal ? move.x : 0, vertical ? move.y : 0}; }
    void ShowBars() const;

    Ref<Node> content;
    OptRef<Node> viewport;                        // else its own node
    OptRef<Node> horizontalThumb, verticalThumb;  // stretched within their parents
    float wheelStep = 60;

    bool isDragged = false;
    int pointer = 0;
    Vec2 dragStart, contentStart, velocity, lastPosition;
    Vec2 lastContentSize, lastViewSize;
    FIELDS(ScrollView, horizontal, vertical, inertia, elastic, content, viewport, horizontalThumb, verticalThumb,
           wheelStep)
};

}  // namespace Olvo
