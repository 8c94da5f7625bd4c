/*
 * Turns presses, moves and releases into pointer events for the nearest node upward that handles
 * them. Press settles who will get the click, the drag and the Up, and these stay the targets
 * wherever the pointer goes. Move only notes the place; Update makes at most one drag step of it
 * for each pointer. Release deals with the last move first, then sends Up, Click and EndDrag in
 * this order.
 */
#include "engine/ui/Pointers.h"

#include <algorithm>
#include <memory>

#include "base/Clock.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Surface.h"

namespace Olvo {

namespace {

struct Pointer {
    PointerEvent event;
    Ref<Node> click, drag;  // who would get these
    Vec2 latest;
    bool isDown = false;
    bool hasMoved = false;
};

// Each is allocated by itself, because callers hold a reference while handlers run, and a handler
// may bring in a new pointer and make the vector grow.
std::vector<std::unique_ptr<Pointer>> pointers;

Pointer& Of(int pointerId) {
    for (const auto& pointer : pointers)
        if (pointer->event.pointerId == pointerId) return *pointer;
    pointers.push_back(std::make_unique<Pointer>());
    pointers.back()->event.pointerId = pointerId;
    return *pointers.back();
}

bool Handles(const Component* component, PointerKind kind) {
    if (!component->IsLive() || component->IsDestroyed()) return false;
    const auto* handler = dynamic_cast<const PointerHandler*>(component);
    return handler && handler->HandlesPointer(kind);
}

Node* NearestHandler(Node* from, PointerKind kind) {
    for (Node* at = from; at; at = at->Parent())
        for (const Component* component : at->Components())
            if (Handles(component, kind)) return at;
    return nullptr;
}

void Send(Ref<Node> node, PointerKind kind, PointerEvent& event) {
    // A handler may destroy the node or change its components, so both are looked at afresh before
    // each call.
    for (size_t i = 0; node && i < node->Components().size(); i++)
        if (Component* component = node->Components()[i]; Handles(component, kind))
            dynamic_cast<PointerHandler*>(component)->OnPointer(kind, event);
}

Node* HitAt(Vec2 position) {
    static std::vector<Drawable*> hits;
    hits.clear();
    Hits::At(position, hits);
    return hits.empty() ? nullptr : &hits[0]->GetNode();
}

void BeginDrag(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    event.isDragging = true;
    const Ref<Node> drag = pointer.drag;
    Send(drag, PointerKind::BeginDrag, event);
    // When another node takes over the drag, the pressed one gets its Up now. It is cleared in the
    // same step, so End does not send a second one.
    if (drag != event.pressed) Send(std::exchange(event.pressed, nullptr), PointerKind::Up, event);
    // A click after a drag is left only to a node that was itself dragged.
    if (drag != pointer.click) pointer.click = nullptr;
}

void Drag(Pointer& pointer) {
    if (!std::exchange(pointer.hasMoved, false) || !pointer.isDown) return;
    PointerEvent& event = pointer.event;
    event.delta = pointer.latest - event.position;
    event.position = pointer.latest;
    if (!pointer.drag) return;
    // Measured from the press, so slow small steps add up. On a surface 1440 high the threshold is
    // 20 pixels. Once dragging, every move counts.
    if (!event.isDragging && (event.position - event.pressPosition).Length() < Pointers::DragThreshold()) return;
    event.hit = HitAt(event.position);
    if (!event.isDragging) BeginDrag(pointer);
    Send(pointer.drag, PointerKind::Drag, event);
}

void End(Pointer& pointer, bool mayClick) {
    PointerEvent& event = pointer.event;
    // Cleared before any handler runs: one that calls Release or ReleaseAll finds this pointer up
    // and does not end it twice.
    pointer.isDown = false;
    event.hit = HitAt(event.position);
    Send(event.pressed, PointerKind::Up, event);
    // Clicks only if the release is over something that leads to the same click target as the
    // press; sliding off a button cancels it.
    if (mayClick && pointer.click && NearestHandler(event.hit, PointerKind::Click) == pointer.click)
        Send(pointer.click, PointerKind::Click, event);
    if (event.isDragging) Send(pointer.drag, PointerKind::EndDrag, event);
    event.isDragging = false;
    event.pressed = pointer.click = pointer.drag = nullptr;
}

}  // namespace

// A finger trembles by more pixels on a finer screen.
float Pointers::DragThreshold() { return std::max(5.0f, Surface::Size().y / 72); }

void Pointers::Press(int pointerId, Vec2 position) {
    Pointer& pointer = Of(pointerId);
    if (pointer.isDown) return;
    PointerEvent& event = pointer.event;
    pointer.isDown = true;
    pointer.hasMoved = false;
    pointer.latest = event.position = event.pressPosition = position;
    event.delta = {};
    event.pressTime = Clock::GameTime();
    event.hit = HitAt(position);
    // Raised before the targets are looked up, so what a listener hides or destroys here can still
    // change who gets the press.
    OnPress.Raise(event.hit);
    pointer.click = NearestHandler(event.hit, PointerKind::Click);
    pointer.drag = NearestHandler(event.hit, PointerKind::Drag);
    Node* down = NearestHandler(event.hit, PointerKind::Down);
    // Where nobody handles Down, the click target counts as pressed and gets the Up.
    event.pressed = down ? down : pointer.click.Get();
    Send(pointer.drag, PointerKind::BeforeDrag, event);
    Send(down, PointerKind::Down, event);
}

void Pointers::Move(int pointerId, Vec2 position) {
    Pointer& pointer = Of(pointerId);
    pointer.latest = position;
    pointer.hasMoved = true;
}

void Pointers::Release(int pointerId, Vec2 position) {
    Pointer& pointer = Of(pointerId);
    if (!pointer.isDown) return;
    // A release at the last known place is no move of its own; a move still waiting is handled by
    // Drag either way.
    if (position != pointer.latest) Move(pointerId, position);
    Drag(pointer);
    End(pointer, true);
}

void Pointers::Wheel(Vec2 position, float notches) {
    // Wheel turns have a record of their own, under the mouse's number, and leave a press or drag
    // in progress untouched.
    static PointerEvent event{-1};
    event.position = event.pressPosition = position;
    event.wheel = notches;
    event.hit = HitAt(position);
    Send(NearestHandler(event.hit, PointerKind::Wheel), PointerKind::Wheel, event);
}

void Pointers::Update() {
    // By index, as a handler may add pointers during the loop.
    for (size_t i = 0; i < pointers.size(); i++) Drag(*pointers[i]);
}

void Pointers::ReleaseAll() {
    // Up and EndDrag are still sent, so nobody is left waiting in a pressed or dragged state; only
    // the click is dropped.
    for (size_t i = 0; i < pointers.size(); i++)
        if (pointers[i]->isDown) End(*pointers[i], false);
}

bool Pointers::IsDown(int pointerId) { return Of(pointerId).isDown; }
Vec2 Pointers::Position(int pointerId) { return Of(pointerId).latest; }

int Pointers::DownCount() {
    int count = 0;
    for (const auto& pointer : pointers) count += pointer->isDown;
    return count;
}

}  // namespace Olvo
