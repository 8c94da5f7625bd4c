#pragma once
// Makes the nodes of a plan.

#include "engine/scene/TemplatePlan.h"

namespace Olvo {

class Node;
class Scene;

class TemplateCopy {
public:
    // Wakes them when all of them stand; gives the first.
    static Node* Make(const TemplatePlan& plan, Node* parent, Scene& scene);
};

}  // namespace Olvo
