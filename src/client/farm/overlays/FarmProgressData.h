#pragma once

#include <functional>
#include <string>

#include "engine/scene/Ref.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

class Node;

// How something on the farm asks for the progress overlay.
struct FarmProgressData {
    std::string titleText;
    int64_t startTime = 0, endTime = 0;
    AdUtil::Type adType = AdUtil::Type::INVALID;  // INVALID: no video helps
    Node* targetTransform = nullptr;              // on the farm
    std::function<bool()> jewelShortenAction;     // true: it is finished
    std::function<void(int64_t watchTime)> videoShortenAction;
    std::function<void()> onClose;
};

}  // namespace Olvo
