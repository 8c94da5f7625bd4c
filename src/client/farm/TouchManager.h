#pragma once
// The touches of a farm's surface, handed on to listeners by kind. It knows two fingers and times the long tap.

#include <array>
#include <functional>
#include <set>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class TouchManager : public Component, public PointerHandler {
public:
    enum class Category { PLAYER_FARM = 0, PLAYER_CAMERA = 1, OTHER_FARM = 2, OTHER_CAMERA = 3 };

    enum class EventType {
        PointerDown,
        PointerUpdate,
        PointerUp,
        PointerClick,  // Update: each frame while a finger is down
        LongTapStart,
        LongTapUpdate,
        LongTapEnd,
        LongTapCancel,
        BeginDrag,
        Drag,
        EndDrag,
        COUNT
    };

    struct ActionData {
        Category category;
        std::function<void(PointerEvent&)> action;
        int maxTapCount;  // 1: the first finger and the mouse only, 2: the first two fingers
    };

    void Init();  // forgets every listener
    void AddActionData(EventType eventType, ActionData actionData);
    void SetEnabled(Category category, bool value);
    void RemoveCategories(const std::set<Category>& categories);

    int GetTouchCount() const { return int(pointers.size()); }
    const std::vector<PointerEvent*>& GetPointerEventDataList() const { return pointers; }  // as they went down
    float GetLongTapValue() const;  // 0 to 1, from the start to the end of a long tap
    void PointerReset();

    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void Update() override;
    void OnPause(bool paused) override;

private:
    void Raise(EventType eventType, PointerEvent& event);
    void OnPointerDown(PointerEvent& event);
    void OnPointerUp(PointerEvent& event);
    void OnLongTapCancel(PointerEvent& event);
    void ResetLongTap();

    float longTapStartTime = 0.5f;
    float longTapTime = 1;
    std::set<Category> disabled;
    std::array<std::vector<ActionData>, size_t(EventType::COUNT)> actions;
    std::vector<PointerEvent*> pointers;  // records of the engine, which are never freed
    bool isLongTap = false;
    bool isLongTapStart = false;
    float longTapTimer = 0;
    FIELDS(TouchManager, longTapStartTime, longTapTime)
};

}  // namespace Olvo
