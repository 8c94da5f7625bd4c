#pragma once
// Groups that must arrange their children anew. Sizes and places are right whenever they are read:
// whoever reads one settles the waiting groups first.

namespace Olvo {

class LayoutGroup;

namespace LayoutQueue {
inline int waiting = 0;
void SettleAll();
inline void Settle() { if (waiting) SettleAll(); }
}  // namespace LayoutQueue

}  // namespace Olvo
