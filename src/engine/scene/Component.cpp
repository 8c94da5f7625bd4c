/*
 * Keeps the table of component classes, the shared blocks behind references, and the switches that
 * lead a component through its hooks. A registered class is found by name or type, and its record
 * then creates the component. WakeUp leads to Enable, and Enable and Disable keep the Loop's lists
 * in step with the hooks. Destroy only marks: the Loop runs the last hooks and frees the memory
 * later.
 */
#include "engine/scene/Component.h"

#include <stdexcept>
#include <unordered_map>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Loop.h"

namespace Olvo {

// --- References ----------------------------------------------------------------------------

Object::~Object() {
    if (!block) return;
    // References that outlive the object read null through the block.
    block->object = nullptr;
    Release(block);
}

Object::Block* Object::Share() {
    // With none released, the first call leaves refs at 2 and the next at 3.
    if (!block) block = new Block{this, 1};  // one reference is the object's own
    block->refs++;
    return block;
}

void Object::Free(Block* block) { delete block; }

// --- Classes -------------------------------------------------------------------------------

struct ClassTables {
    std::unordered_map<std::string_view, const ComponentClass*> byName;
    std::unordered_map<std::type_index, const ComponentClass*> byType;
};

static ClassTables& Classes() {
    // Made on first use, because registrations run as static initialisers of several source files,
    // in no fixed order.
    static auto* tables = new ClassTables();
    return *tables;
}

bool Register(const ComponentClass& kind) {
    const auto* kept = new ComponentClass(kind);
    Classes().byName[kept->name] = kept;
    Classes().byType[kept->type] = kept;
    return true;
}

const ComponentClass* FindClass(std::string_view name) {
    auto found = Classes().byName.find(name);
    return found == Classes().byName.end() ? nullptr : found->second;
}

const ComponentClass* FindClass(std::type_index type) {
    auto found = Classes().byType.find(type);
    return found == Classes().byType.end() ? nullptr : found->second;
}

std::vector<TemplateField> ComponentClass::AllFields() const {
    std::vector<TemplateField> all;
    TemplateFields collector{all};
    // Ends at the first base that has no record.
    for (const ComponentClass* at = this; at; at = FindClass(at->base))
        if (at->ownFields) at->ownFields(collector);
    return all;
}

Component* AddComponent(Node& node, const std::type_info& type) {
    const ComponentClass* kind = FindClass(std::type_index(type));
    if (!kind || !kind->create) throw std::logic_error(std::string("no COMPONENT line for ") + type.name());
    return AddComponent(node, *kind);
}

// --- Life ----------------------------------------------------------------------------------

std::string_view Component::ClassName() const { return kind->name; }

void Component::Watch() {
    // The node's flag lets a walk pass over nodes nobody watches. The component must already be
    // attached.
    watches = true;
    node->watched = true;
}

void Component::SetEnabled(bool on) {
    if (enabled == on) return;
    enabled = on;
    // Otherwise only the flag changes, and the node's next activation reads it.
    if (!node || !node->IsActive()) return;
    if (on) WakeUp();
    else Disable();
}

void Component::WakeUp() {
    if (destroyed) return;
    if (!awake) {
        // Set before the hook: an Awake that switches itself off and on again comes back here and
        // must not run twice.
        awake = true;
        Awake();
    }
    Enable();
}

void Component::Enable() {
    if (running || !enabled || !node->IsActive()) return;  // Awake may have switched it off
    running = true;
    Loop::Enlist(*this);
    OnEnable();
}

void Component::Disable() {
    if (!running) return;
    running = false;
    Loop::Delist(*this);
    OnDisable();
}

void Component::Destroy() {
    if (destroyed) return;
    destroyed = true;
    Loop::Doom(*this);
}

}  // namespace Olvo
