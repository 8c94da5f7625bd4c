#include "engine/scene/LayoutQueue.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Arranger.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(Arranger, Component);

void Arranger::OnEnable() {
    GetNode().arrangers++;
    Changed();
}

void Arranger::OnDisable() { GetNode().arrangers--; }

void Arranger::Changed() {
    if (IsLive()) LayoutQueue::Add(GetNode());
}

namespace LayoutQueue {

struct Entry {
    Ref<Node> node;
    int depth;
};

static std::vector<Entry> queue;
static const Node* arranging = nullptr;

void Add(Node& node) {
    if (&node == arranging) return;
    for (const Entry& entry : queue)
        if (entry.node.Get() == &node) return;
    int depth = 0;
    for (const Node* at = node.Parent(); at; at = at->Parent()) depth++;
    queue.push_back({&node, depth});
    waiting = int(queue.size());
}

void SettleAll() {
    if (arranging) return;  // it reads sizes itself
    // A group that changes its own size calls the one around it; two that pull at each other must end some time.
    for (int round = 0; !queue.empty() && round < 1000; round++) {
        const auto deepest = std::max_element(queue.begin(), queue.end(),
                                              [](const Entry& a, const Entry& b) { return a.depth < b.depth; });
        const Ref<Node> node = deepest->node;
        queue.erase(deepest);
        if (!node || !node->IsActive() || node->IsDestroyed()) continue;  // what goes keeps its last look
        arranging = node;
        for (Component* component : node->Components())
            if (auto* arranger = dynamic_cast<Arranger*>(component); arranger && arranger->IsLive())
                arranger->Arrange();
        arranging = nullptr;
    }
    queue.clear();
    waiting = 0;
}

}  // namespace LayoutQueue

}  // namespace Olvo
