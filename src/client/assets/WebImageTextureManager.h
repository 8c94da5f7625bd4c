#pragma once
// Pictures that the server names by their address.

#include <functional>
#include <memory>
#include <string>

#include "base/Routine.h"

namespace Olvo {

class Texture;

class WebImageTextureManager {
public:
    using OnSuccess = std::function<void(const std::shared_ptr<Texture>&)>;

    // cache: kept until Clear, and then given without any wait.
    static Routine GetTexture(std::string url, OnSuccess onSuccess, std::function<void()> onError, bool cache);
    static void Clear();
};

}  // namespace Olvo
