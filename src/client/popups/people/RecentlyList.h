#pragma once

#include "client/popups/people/ProfileList.h"

namespace Olvo {

// Those whom the server suggests. They are fetched when the page is first shown.
class RecentlyList : public ProfileList {
public:
    RecentlyList() : ProfileList(SocialService::ProfileListType::Recently) {}

    Routine Init();
};

}  // namespace Olvo
