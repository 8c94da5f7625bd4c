#pragma once
// Nodes whose groups must arrange their children anew. Sizes and places are right whenever they are read:
// whoever reads one settles the waiting groups first, the inner ones before the outer.

namespace Olvo {

class Node;

namespace LayoutQueue {
inline int waiting = 0;
void Add(Node& node);
void SettleAll();
inline void Settle() {
    if (waiting) SettleAll();
}
}  // namespace LayoutQueue

}  // namespace Olvo
