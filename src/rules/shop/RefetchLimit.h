#pragma once

#include <cstdint>
#include <cstdlib>
#include <optional>

namespace Olvo {

// A device whose clock runs ahead gets lists that have ended already, and would ask for the next one in every frame.
class RefetchLimit {
public:
    static constexpr int64_t INTERVAL = 30 * 1000;

    // True: ask now.
    bool Pass(int64_t now) {
        if (last && std::abs(now - *last) < INTERVAL) return false;
        last = now;
        return true;
    }

private:
    std::optional<int64_t> last;
};

}  // namespace Olvo
