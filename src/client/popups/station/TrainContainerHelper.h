#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class Text;
class TrainItemServiceBase;

// On a container: who has loaded it, and whether they were thanked.
class TrainContainerHelper : public Component {
public:
    void Show(const TrainItemServiceBase& service);

private:
    Ref<Text> helperNameText;
    Ref<Image> helperIcon, helperCheckImage;
    const Sprite* helpedCheckSprite = nullptr;
    const Sprite* helpedRewardSendCheckSprite = nullptr;
    FIELDS(TrainContainerHelper, helperNameText, helperIcon, helperCheckImage, helpedCheckSprite,
           helpedRewardSendCheckSprite)
};

}  // namespace Olvo
