#include "client/ui/ScrollIndicator.h"

#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(ScrollIndicator, Component);
COMPONENT(ScrollIndicatorList, Component);

void ScrollIndicator::SetSelected(bool isSelected) {
    indicatorImage->SetSprite(isSelected ? selectSprite : unselectedSprite);
}

void ScrollIndicatorList::Init(int pageCount) {
    for (int i = 0; i < pageCount; i++) indicatorList.push_back(CopyAs<ScrollIndicator>(indicatorBase, &GetNode()));
    SetSelectedIndex(0);
}

void ScrollIndicatorList::SetSelectedIndex(int index) {
    for (size_t i = 0; i < indicatorList.size(); i++)
        if (indicatorList[i]) indicatorList[i]->SetSelected(int(i) == index);
}

}  // namespace Olvo
