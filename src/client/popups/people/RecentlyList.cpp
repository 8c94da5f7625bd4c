#include "client/popups/people/RecentlyList.h"

#include <algorithm>

#include "engine/scene/ComponentClass.h"
#include "rules/people/SocialWaits.h"

namespace Olvo {

COMPONENT(RecentlyList, ProfileList);

template <class T>
static List<T> SliceOf(const List<T>& list, size_t from, size_t count) {
    return std::vector<T>(list.begin() + long(from), list.begin() + long(std::min(list.size(), from + count)));
}

Routine RecentlyList::Init() {
    constexpr size_t IDS_IN_A_REQUEST = 50, FIRST_CARDS = 5;
    co_await UntilShown();
    const WaitForGetRecently recent;
    co_await WaitFor(&recent);
    const List<int32_t> ids = recent.RecentlyIds();
    for (size_t from = 0; from < ids.size(); from += IDS_IN_A_REQUEST) {
        const WaitForGetProfiles reply(SliceOf(ids, from, IDS_IN_A_REQUEST), SocialService::ProfileListType::Recently);
        co_await WaitFor(&reply);
        SetEmptyTextActive(false);
        CreateButtonList(SliceOf(reply.Profiles(), 0, FIRST_CARDS));
        co_await Seconds(0.1);
        CreateButtonList(reply.Profiles());
    }
    SetEmptyTextActive(LoadedCount() == 0);
}

}  // namespace Olvo
