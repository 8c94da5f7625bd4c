#pragma once

#include "client/popups/people/ProfileList.h"

namespace Olvo {

// All whom the player follows, those who ask for help first. It keeps up with what is done on visits.
class FollowList : public ProfileList {
public:
    FollowList() : ProfileList(SocialService::ProfileListType::Follow) {}

    Routine Init(Cache cache);
    void OnEnable() override;

private:
    void OnFollow(const Profile& profile);
    void CountChanged();
    void ShowCount();

    bool isRefresh = false;  // the order has changed: the cards follow when nobody looks
};

}  // namespace Olvo
