#pragma once

#include "base/Fields.h"
#include "base/Types.h"
#include "client/ui/ScrollContent.h"

namespace Olvo {

class Image;
class UiText;
namespace UserData {
struct DecoBonusItem;
}

// Beside a UiScrollList: the decorations of a bonus, in the server's order.
class DecoBonusItemList : public Component {
public:
    void Init(const List<Rec<UserData::DecoBonusItem>>& items);

private:
    const Template* itemBase = nullptr;
    FIELDS(DecoBonusItemList, itemBase)
};

struct DecoBonusItemData : ScrollContent {
    int decoId = 0;
    int bonus = 0;       // percent
    bool check = false;  // the player owns one
};

class DecoBonusRow : public ScrollContentObj {
    void ChangeContent(ScrollContent& content) override;

    Ref<Image> decoIcon;
    Ref<UiText> nameText, bonusText;
    Ref<Node> checkSprite;
    FIELDS(DecoBonusRow, decoIcon, nameText, bonusText, checkSprite)
};

}  // namespace Olvo
