#pragma once

namespace Olvo {

class Node;

namespace NodeExtensions {

// The first descendant on this render layer, in node order, or null.
Node* FindNodeWithLayer(const Node& node, int layer);

// The node and all below it, except those on exclusionLayer.
void SetLayerRecursively(Node& node, int layer, int exclusionLayer);

}  // namespace NodeExtensions
}  // namespace Olvo
