#pragma once
// What a template became when it was read: nodes in their order, components, and what goes into their fields.

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo {

struct ComponentClass;
struct FieldType;

struct NodePlan {
    const std::string* name = nullptr;
    int parent = -1;  // none: a topmost node
    int end = 0;      // the node after its branch
    int childCount = 0;
    int layer = -1;  // none: its parent's
    bool active = true;
    bool hasSize = false;  // it was written; else a picture's natural one
    Vec2 offset, scale{1, 1}, anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f}, sizeDelta;
    float turn = 0;
};

struct ComponentPlan {
    const ComponentClass* kind = nullptr;
    int node = 0;
    bool enabled = true;
};

struct ValuePlan {
    int component;
    size_t offset;
    const FieldType* type;
    std::shared_ptr<void> value;
};

struct RefPlan {
    int component;
    size_t offset;
    const FieldType* type;
    int node;
    int target;                          // the component meant; none: the node itself
    const FieldType* records = nullptr;  // the reference lies in a record of this list
    size_t record = 0;
    size_t offsetInRecord = 0;
};

struct TemplatePlan {
    std::vector<NodePlan> nodes;
    std::vector<ComponentPlan> components;
    std::vector<ValuePlan> values;
    std::vector<RefPlan> refs;
    std::vector<std::string> faults;
};

}  // namespace Olvo
