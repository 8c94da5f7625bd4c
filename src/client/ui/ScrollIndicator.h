#pragma once

#include <vector>

#include "client/ui/OptTemplate.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;

// One dot below a paged view.
class ScrollIndicator : public Component {
public:
    void SetSelected(bool isSelected);

private:
    Ref<Image> indicatorImage;
    const Sprite* selectSprite = nullptr;
    const Sprite* unselectedSprite = nullptr;
    FIELDS(ScrollIndicator, indicatorImage, selectSprite, unselectedSprite)
};

// The dots of all pages.
class ScrollIndicatorList : public Component {
public:
    void Init(int pageCount);
    void SetSelectedIndex(int index);

private:
    const Template* indicatorBase = nullptr;
    std::vector<Ref<ScrollIndicator>> indicatorList;
    FIELDS(ScrollIndicatorList, indicatorBase)
};

}  // namespace Olvo
