#include "engine/scene/TemplateCopy.h"

#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"

namespace Olvo {

static void* FieldOf(Component* component, size_t offset) { return reinterpret_cast<char*>(component) + offset; }

Node* TemplateCopy::Make(const TemplatePlan& plan, Node* parent, Scene& scene) {
    static std::vector<Node*> nodes;  // kept for their memory; not in use once hooks run
    static std::vector<Component*> components;
    nodes.clear();
    components.clear();

    for (const NodePlan& from : plan.nodes) {
        Node* node = Node::CreateAsleep(from.name, from.parent < 0 ? parent : nodes[from.parent], &scene);
        nodes.push_back(node);
        node->children.reserve(from.childCount);
        if (from.layer >= 0) node->layer = uint8_t(from.layer);
        node->activeSelf = from.active;
        node->offset = from.offset;
        node->scale = from.scale;
        node->anchorMin = from.anchorMin;
        node->anchorMax = from.anchorMax;
        node->pivot = from.pivot;
        node->sizeDelta = from.sizeDelta;
        node->turn = from.turn;
    }
    for (const ComponentPlan& from : plan.components) {
        Component* component = from.kind->create();
        component->kind = from.kind;
        component->enabled = from.enabled;
        nodes[from.node]->Attach(component);
        components.push_back(component);
    }
    for (const ValuePlan& from : plan.values)
        from.type->assign(FieldOf(components[from.component], from.offset), from.value.get());
    for (const RefPlan& from : plan.refs) {
        void* field = FieldOf(components[from.component], from.offset);
        if (from.records) field = static_cast<char*>(from.records->item(field, from.record)) + from.offsetInRecord;
        if (from.type->list) field = from.type->add(field);
        Object* target = from.target < 0 ? static_cast<Object*>(nodes[from.node]) : components[from.target];
        *static_cast<AnyRef*>(field) = AnyRef(target);
    }

    std::vector<Ref<Node>> roots;
    for (size_t i = 0; i < nodes.size(); i = size_t(plan.nodes[i].end)) roots.push_back(nodes[i]);
    for (const Ref<Node>& root : roots)
        if (root) root->Activate();
    return roots.empty() ? nullptr : roots[0].Get();
}

}  // namespace Olvo
