#include "engine/scene/NodeExtensions.h"

#include "engine/scene/Node.h"

namespace Olvo {

Node* NodeExtensions::FindNodeWithLayer(const Node& node, int layer) {
    for (Node* child : node.Children()) {
        if (child->Layer() == layer) return child;
        if (Node* found = FindNodeWithLayer(*child, layer)) return found;
    }
    return nullptr;
}

void NodeExtensions::SetLayerRecursively(Node& node, int layer, int exclusionLayer) {
    if (node.Layer() != exclusionLayer) node.SetLayer(layer);
    for (Node* child : node.Children()) SetLayerRecursively(*child, layer, exclusionLayer);
}

}  // namespace Olvo
