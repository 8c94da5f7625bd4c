#pragma once
// Callbacks for pointer events. It consumes only the kinds that it has entries for.

#include <functional>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class EventTrigger : public Component, public PointerHandler {
public:
    using Callback = std::function<void(PointerEvent&)>;

    void Add(PointerKind kind, Callback callback) { entries.push_back({kind, std::move(callback)}); }
    void Clear(PointerKind kind) {
        std::erase_if(entries, [kind](const Entry& entry) { return entry.kind == kind; });
    }
    void Clear() { entries.clear(); }

    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    struct Entry {
        PointerKind kind;
        Callback callback;
    };
    std::vector<Entry> entries;
};

}  // namespace Olvo
