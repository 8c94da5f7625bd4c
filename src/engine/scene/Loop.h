#pragma once
// What the frame does with nodes and components. The order of a whole frame stands in engine/App.

namespace Olvo {

class Component;
class Node;

class Loop {
public:
    static void StartAndUpdate();  // Start of what became active, then Update
    static void LateUpdate();
    static void DestroyMarked();     // destroy hooks, references become empty, memory goes
    static void Pause(bool paused);  // tells every live component

private:
    friend class Component;
    friend class Node;
    static void Enlist(Component& component);
    static void Delist(Component& component);
    static void Doom(Node& node);
    static void Doom(Component& component);
};

}  // namespace Olvo
