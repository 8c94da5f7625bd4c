#pragma once

#include <cstdint>
#include <functional>

namespace Olvo {

// The construction of huts and factories.
class BuildingFacilityService {
public:
    static bool Shorten(int facilityId);  // for jewels; false: not paid, or over
    static void ShortenByVideo(int facilityId, int64_t watchTime);
    static void Complete(int facilityId, std::function<void()> onExcuted = nullptr);
};

}  // namespace Olvo
