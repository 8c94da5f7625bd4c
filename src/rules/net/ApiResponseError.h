#pragma once

#include <optional>
#include <string>

#include "base/Types.h"

namespace Olvo {

class ApiCall;

// What a failed call means to the player.
struct ApiResponseError {
    std::string messageKey;     // of the text table
    Str openUrl;                // a page to open when the player confirms
    std::string file;           // which the text names
    std::string detailMessage;  // told in a second popup

    std::string Text() const;

    // None when there is nothing to tell. An error drops all queued calls and batched actions: nothing may be built
    // on a state that the server has refused.
    static std::optional<ApiResponseError> Create(const ApiCall& api, bool skipServerResourceUpdated);
};

}  // namespace Olvo
