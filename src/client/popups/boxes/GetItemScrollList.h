#pragma once

#include <vector>

#include "base/Fields.h"
#include "client/ui/ScrollContent.h"
#include "rules/records/Amounts.h"

namespace Olvo {

class Image;
class UiText;

// What was just received, a row for each thing: <GetItemList name="itemList" size="600 300"/>.
class GetItemScrollList : public Component {
public:
    void Init(const std::vector<PresentData>& presents);  // a list that fits stands in the middle

private:
    const Template* scrollItemBase = nullptr;
    FIELDS(GetItemScrollList, scrollItemBase)
};

struct GetItemScrollItemData : ScrollContent {
    PresentData presentData;
};

class GetItemScrollItem : public ScrollContentObj {
private:
    void ChangeContent(ScrollContent& content) override;

    Ref<UiText> countText;
    Ref<Image> itemIcon;
    FIELDS(GetItemScrollItem, countText, itemIcon)
};

}  // namespace Olvo
