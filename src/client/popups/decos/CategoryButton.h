#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Beside a toggle: chooses what a page of the catalogue lists.
class CategoryButton : public Component {
public:
    void Init(std::function<void(int categoryType)> onSelected);

private:
    int32_t categoryType = 0;
    FIELDS(CategoryButton, categoryType)
};

}  // namespace Olvo
