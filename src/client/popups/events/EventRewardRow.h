#pragma once

#include <string>

#include "base/Fields.h"
#include "client/ui/ScrollContent.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class Image;
class UiText;

// A step of either event's ladder: what it gives, for how many points, and whether it has been taken.
class EventRewardRow : public ScrollContentObj {
protected:
    void SetReward(PresentType type, int targetId, int amount, const std::string& points);
    void SetReceived(bool isReceived);

private:
    Ref<UiText> titleText, pointText;
    Ref<Image> itemImage;
    Ref<Node> grayImage, stampImage;
    FIELDS(EventRewardRow, titleText, pointText, itemImage, grayImage, stampImage)
};

}  // namespace Olvo
