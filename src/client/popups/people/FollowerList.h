#pragma once

#include "client/popups/people/FollowerPaging.h"
#include "client/popups/people/ProfileList.h"

namespace Olvo {

// The player's followers. Placeholders are added while the row's end is in view, and filled page by page.
class FollowerList : public ProfileList {
public:
    FollowerList() : ProfileList(SocialService::ProfileListType::Follower) {}

    Routine Init(Cache cache);
    void Update() override;

private:
    Routine LoadPage(FollowerPaging::Page page);

    FollowerPaging paging;
};

}  // namespace Olvo
