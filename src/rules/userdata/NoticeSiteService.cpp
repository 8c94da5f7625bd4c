/*
 * Sets the notice site's status in two steps: EXPIRED at once if the site is due to be shown, then
 * MODIFIED if the last-modified request reports something new, which replaces EXPIRED.
 */
#include "rules/userdata/NoticeSiteService.h"

#include <memory>

#include "rules/userdata/LocalSaveDataService.h"

namespace Olvo {

Routine NoticeSiteService::Request() {
    if (LocalSaveDataService::NeedsShowNoticeSite()) {
        Status = NoticeSiteDisplayStatus::EXPIRED;
        // Lets a frame pass with EXPIRED set before the request starts.
        co_await NextFrame();
    }
    const auto modified = std::make_shared<bool>(false);
    const std::function<void(bool)> take = [modified](bool isNew) { *modified = isNew; };
    co_await LocalSaveDataService::RequestLastModified(take);
    if (*modified) Status = NoticeSiteDisplayStatus::MODIFIED;
}

}  // namespace Olvo
