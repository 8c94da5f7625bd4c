#include "client/popups/people/FollowerPaging.h"

#include <algorithm>

namespace Olvo {

FollowerPaging::Page FollowerPaging::Next(int loaded, int placeholders, float seconds) {
    const int offset = loaded + loadingCount, waiting = placeholders - loadingCount;
    if (offset >= maxCount) return {};
    loadTimer += seconds;
    const bool isUrgent = !cameShort && (offset == 0 || waiting >= MAX_LOAD_COUNT);
    if (!isUrgent && loadTimer < LOAD_TIME) return {};
    loadTimer = 0;
    const int count = std::max(0, std::min({waiting, pageSize, maxCount - offset}));
    loadingCount += count;
    return {offset, count};
}

void FollowerPaging::Arrived(Page page, int filled) {
    loadingCount -= page.count;
    cameShort = filled < page.count;
    if (cameShort) loadTimer = 0;
}

}  // namespace Olvo
