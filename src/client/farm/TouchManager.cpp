/*
 * Takes the engine's pointer calls, keeps the pointers that are down in the order they came, and
 * passes touches to the listeners of their kind. OnPointer feeds that list, while Update reports
 * the first held pointer each frame and times the long tap on it. A drag, a second pointer or a
 * lifted one breaks the long tap off. Listeners are reached through Raise, which filters by
 * category and pointer id.
 */
#include "client/farm/TouchManager.h"

#include <algorithm>

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(TouchManager, Component);

constexpr int LAST_TRACKED_ID = 1;

// --- Listeners -----------------------------------------------------------------------------

void TouchManager::Init() {
    PointerReset();
    disabled.clear();
    for (std::vector<ActionData>& list : actions) list.clear();
}

void TouchManager::AddActionData(EventType eventType, ActionData actionData) {
    actions[size_t(eventType)].push_back(std::move(actionData));
}

void TouchManager::SetEnabled(Category category, bool value) {
    if (value) disabled.erase(category);
    else disabled.insert(category);
}

void TouchManager::RemoveCategories(const std::set<Category>& categories) {
    for (std::vector<ActionData>& list : actions)
        std::erase_if(list, [&](const ActionData& data) { return categories.contains(data.category); });
}

void TouchManager::Raise(EventType eventType, PointerEvent& event) {
    // An id passes if it is below maxTapCount: with 1 that is id 0 and lower, with 2 also id 1. An
    // action must not add or remove listeners of the same event type, as the list is walked while
    // it runs.
    for (const ActionData& data : actions[size_t(eventType)])
        if (!disabled.contains(data.category) && event.pointerId < data.maxTapCount) data.action(event);
}

// --- Touches -------------------------------------------------------------------------------

bool TouchManager::HandlesPointer(PointerKind kind) const {
    return kind != PointerKind::BeforeDrag && kind != PointerKind::Wheel;
}

void TouchManager::OnPointer(PointerKind kind, PointerEvent& event) {
    switch (kind) {
        case PointerKind::Down: return OnPointerDown(event);
        case PointerKind::Up: return OnPointerUp(event);
        case PointerKind::Click: return Raise(EventType::PointerClick, event);
        case PointerKind::BeginDrag: Raise(EventType::BeginDrag, event); return OnLongTapCancel(event);
        case PointerKind::Drag: return Raise(EventType::Drag, event);
        case PointerKind::EndDrag: return Raise(EventType::EndDrag, event);
        default: return;
    }
}

void TouchManager::OnPointerDown(PointerEvent& event) {
    const auto isSame = [&](const PointerEvent* known) { return known->pointerId == event.pointerId; };
    if (event.pointerId <= LAST_TRACKED_ID && std::ranges::none_of(pointers, isSame)) pointers.push_back(&event);
    Raise(EventType::PointerDown, event);
    // After one of two pointers lifts, the other doesn't start the long tap again, because only
    // going down does.
    if (pointers.size() == 1) isLongTap = true;
    else if (pointers.size() > 1) OnLongTapCancel(event);
}

void TouchManager::OnPointerUp(PointerEvent& event) {
    // PointerUp listeners still find the lifted pointer in the list; it is erased last.
    Raise(EventType::PointerUp, event);
    if (!pointers.empty()) OnLongTapCancel(*pointers.front());
    std::erase_if(pointers, [&](const PointerEvent* known) { return known->pointerId == event.pointerId; });
}

void TouchManager::PointerReset() {
    ResetLongTap();
    pointers.clear();
}

void TouchManager::OnPause(bool paused) {
    if (paused) return;
    // OnPointerUp erases from the list, so a copy is walked.
    const std::vector<PointerEvent*> asTheyStand = pointers;
    for (PointerEvent* event : asTheyStand) OnPointerUp(*event);
    PointerReset();
}

// --- Long tap ------------------------------------------------------------------------------

void TouchManager::ResetLongTap() {
    longTapTimer = 0;
    isLongTap = isLongTapStart = false;
}

void TouchManager::OnLongTapCancel(PointerEvent& event) {
    // Raised even if no long tap had started, so listeners must bear a cancel without a start.
    Raise(EventType::LongTapCancel, event);
    ResetLongTap();
}

float TouchManager::GetLongTapValue() const {
    return std::clamp((longTapTimer - longTapStartTime) / longTapTime, 0.0f, 1.0f);
}

void TouchManager::Update() {
    if (!pointers.empty()) Raise(EventType::PointerUpdate, *pointers.front());
    // A PointerUpdate listener may have emptied the list, so it is checked again.
    if (!isLongTap || pointers.empty()) return;
    longTapTimer += Clock::DeltaTime();
    if (longTapTimer <= longTapStartTime) return;
    PointerEvent& first = *pointers.front();
    // With a start time of 0.5 and a length of 1, the start comes past 0.5 s, updates follow up to
    // 1.5 s, then the end. Start returns at once, so a long frame can't skip it.
    if (!isLongTapStart) {
        isLongTapStart = true;
        return Raise(EventType::LongTapStart, first);
    }
    if (longTapTimer <= longTapStartTime + longTapTime) return Raise(EventType::LongTapUpdate, first);
    Raise(EventType::LongTapEnd, first);
    ResetLongTap();
}

}  // namespace Olvo
