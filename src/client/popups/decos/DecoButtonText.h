#pragma once

#include "base/Fields.h"
#include "client/ui/ItemTypes.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiItemCount;
class UiTextWithIcon;

// What placing a decoration takes: its price, or one of those in storage. Each of these shows the label.
class DecoButtonText : public Component {
public:
    void InitStorage(int number);
    void InitPrice(int jewel, int coin);

private:
    void InitItemCount(const ItemPtr& itemType, int count);

    Ref<UiTextWithIcon> textWithIcon;
    Ref<UiItemCount> itemCount;
    FIELDS(DecoButtonText, textWithIcon, itemCount)
};

}  // namespace Olvo
