#pragma once

#include <deque>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/people/SocialService.h"

namespace Olvo {

class ScrollView;
class UiProfileButton;
class UiText;

// A page of the social popup: a row of cards that scrolls sideways. Placeholders stand behind the loaded cards.
class ProfileList : public Component {
public:
    enum class Cache { STALE, FRESH };

    explicit ProfileList(SocialService::ProfileListType listType = {}) : listType(listType) {}

protected:
    using Profile = SocialService::Profile;

    void CreateButtonList(const SocialService::Profiles& profiles);  // but for those that have a card already
    void CreateProfileButton(const Profile& profile, size_t index);
    void RemoveButton(int userId);
    void ReCreateAllButtons(const SocialService::Profiles& profiles);
    void CreateLoadingProfileButtonIfRightPosition();  // when the row's end is in view
    Routine LoadProcess(List<int32_t> ids);
    Routine UntilShown();

    void SetCountText(const std::string& text);
    void SetEmptyTextActive(bool active);  // either way the waiting is over

    int LoadedCount() const { return int(buttonList.size()); }
    int NonLoadedCount() const { return int(nonLoadedButtonQueue.size()); }
    bool HasButton(int userId) const;

    std::vector<Ref<UiProfileButton>> buttonList;

private:
    const SocialService::ProfileListType listType;
    const Template* uiProfileButtonPrefab = nullptr;
    Ref<ScrollView> scrollRect;
    Ref<UiText> countText;
    Ref<Node> emptyText, waiting;
    std::deque<Ref<UiProfileButton>> nonLoadedButtonQueue;
    FIELDS(ProfileList, uiProfileButtonPrefab, scrollRect, countText, emptyText, waiting)
};

}  // namespace Olvo
