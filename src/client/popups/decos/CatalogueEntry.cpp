/*
 * Decides whether an entry passes a filter and sets its node active to match: 0 lets everything
 * through, -1 asks `isHeld`, and other numbers must equal `categoryType`.
 */
#include "client/popups/decos/CatalogueEntry.h"

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(CatalogueEntry, Component);

bool CatalogueEntry::IsActive(int filterType) const {
    if (filterType == FILTER_TYPE_ALL) return true;
    return filterType == FILTER_TYPE_UNPLACED ? isHeld : filterType == categoryType;
}

bool CatalogueEntry::Filter(int filterType) {
    const bool isVisible = IsActive(filterType);
    GetNode().SetActive(isVisible);
    return isVisible;
}

}  // namespace Olvo
