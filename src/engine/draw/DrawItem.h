#pragma once
// What the draw list knows of a drawable or of a sorting group.

#include <cstdint>

#include "engine/scene/Geometry.h"

namespace Olvo {

class Drawable;
class DrawScope;
class Node;

enum class SortingLayer { Default, GroundLayer, DecoLayer, MoveLayer };

struct DrawItem {
    Node* node = nullptr;
    Drawable* drawable = nullptr;  // either this
    DrawScope* group = nullptr;    // or this
    DrawScope* home = nullptr;     // the group in whose list it stands
    int32_t order = 0;
    int32_t index = -1;  // in that list, or among those that wait to be sorted in
    SortingLayer layer = SortingLayer::Default;
    bool waiting = false;  // to be sorted in
};

}  // namespace Olvo
