#include "rules/login/NoticeSiteService.h"

#include <memory>

#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

Routine NoticeSiteService::Request() {
    if (LocalSaveDataService::NeedsShowNoticeSite()) {
        Status = NoticeSiteDisplayStatus::EXPIRED;
        co_await NextFrame();
    }
    const auto modified = std::make_shared<bool>(false);
    const std::function<void(bool)> take = [modified](bool isNew) { *modified = isNew; };
    co_await LocalSaveDataService::RequestLastModified(take);
    if (*modified) Status = NoticeSiteDisplayStatus::MODIFIED;
}

}  // namespace Olvo
