#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// A decoration or a recipe on a page of the catalogue, as the filters see it.
class CatalogueEntry : public Component {
public:
    static constexpr int FILTER_TYPE_ALL = 0, FILTER_TYPE_UNPLACED = -1;  // any other is a category

    bool IsActive(int filterType) const;
    bool Filter(int filterType);  // shows or hides it, and tells which

protected:
    int categoryType = 0;
    bool isHeld = false;  // a stored decoration, or a recipe of which the player has a piece
};

}  // namespace Olvo
