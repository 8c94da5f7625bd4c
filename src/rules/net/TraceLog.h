#pragma once

#include <string>
#include <string_view>

#include "base/Log.h"
#include "rules/net/ApiConstants.h"

namespace Olvo {

// A message's JSON without what would let somebody else play or pay: ids of devices and sessions, keys, transfer
// codes and receipts.
std::string WithoutSecrets(std::string_view json);
std::string WithoutQuery(std::string_view url);

template <class... A>
void TraceLog(const A&... parts) {
    if (ApiConstants::NETWORK_TRACE_LOG) Log::Plain(parts...);
}

}  // namespace Olvo
