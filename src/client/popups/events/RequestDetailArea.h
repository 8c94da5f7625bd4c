#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class UiItemCount;
class UiText;

// The card below a place in the queue: what is wished for, and what it brings.
class RequestDetailArea : public Component {
public:
    // No order: no card.
    void Init(Rec<UserData::RequestEventOrder> orderData,
              std::function<void(const UserData::RequestEventOrder&)> onClick);
    ScreenPosition StartDeliver();  // where its gains start

private:
    void SetLoading(bool loading);

    Ref<UiItemCount> requestCountText;
    Ref<UiText> getXpText, getPointText;
    Ref<Node> details, checkImage, loadingImage;
    FIELDS(RequestDetailArea, requestCountText, getXpText, getPointText, details, checkImage, loadingImage)
};

}  // namespace Olvo
