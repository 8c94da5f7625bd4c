#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiItemCount;
namespace Master {
struct Item;
}

// One kind of item on the warehouse's shelves.
class ItemButton : public Component {
public:
    void Init(const Master::Item& newItem, int number, std::function<void()> onClick);
    void SetCount(int number);
    bool FilterByType(int filterType);  // 0 lets all pass; true: it is shown
    const Master::Item& GetItem() const { return *item; }

private:
    Ref<UiItemCount> uiItemCount;
    const Master::Item* item = nullptr;
    FIELDS(ItemButton, uiItemCount)
};

}  // namespace Olvo
