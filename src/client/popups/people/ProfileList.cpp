#include "client/popups/people/ProfileList.h"

#include <algorithm>

#include "client/popups/people/UiProfileButton.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "rules/people/SocialWaits.h"

namespace Olvo {

COMPONENT(ProfileList, Component);

bool ProfileList::HasButton(int userId) const {
    return std::ranges::any_of(buttonList, [userId](const auto& button) { return button->UserId() == userId; });
}

void ProfileList::CreateButtonList(const SocialService::Profiles& profiles) {
    for (const Profile& profile : profiles) {
        if (HasButton(profile->userId)) continue;
        if (nonLoadedButtonQueue.empty()) {
            CreateProfileButton(profile, buttonList.size());
            continue;
        }
        buttonList.push_back(nonLoadedButtonQueue.front());
        nonLoadedButtonQueue.pop_front();
        buttonList.back()->Init(profile, listType);
    }
}

void ProfileList::CreateProfileButton(const Profile& profile, size_t index) {
    auto* button = CopyAs<UiProfileButton>(uiProfileButtonPrefab, scrollRect->Content());
    if (!button) return;
    button->Init(profile, listType);
    if (index < buttonList.size()) button->GetNode().MoveTo(buttonList[index]->GetNode().SiblingIndex());
    buttonList.insert(buttonList.begin() + long(index), button);
}

void ProfileList::RemoveButton(int userId) {
    const auto found = std::ranges::find(buttonList, userId, [](const auto& button) { return button->UserId(); });
    if (found == buttonList.end()) return;
    (*found)->GetNode().Destroy();
    buttonList.erase(found);
}

void ProfileList::ReCreateAllButtons(const SocialService::Profiles& profiles) {
    for (Node* card : scrollRect->Content()->Children()) card->Destroy();
    buttonList.clear();
    nonLoadedButtonQueue.clear();
    CreateButtonList(profiles);
}

void ProfileList::CreateLoadingProfileButtonIfRightPosition() {
    constexpr float NEAR_THE_END = 20;
    const float end = scrollRect->ContentPosition().x + scrollRect->Content()->Size().x;
    if (end >= scrollRect->GetNode().Size().x + NEAR_THE_END) return;
    if (auto* button = CopyAs<UiProfileButton>(uiProfileButtonPrefab, scrollRect->Content()))
        nonLoadedButtonQueue.push_back(button);
}

Routine ProfileList::LoadProcess(List<int32_t> ids) {
    const WaitForGetProfiles reply(ids, listType);
    co_await WaitFor(&reply);
    CreateButtonList(reply.Profiles());
}

Routine ProfileList::UntilShown() {
    while (!GetNode().IsActive()) co_await NextFrame();
}

void ProfileList::SetCountText(const std::string& text) { countText->SetText(text); }

void ProfileList::SetEmptyTextActive(bool active) {
    waiting->SetActive(false);
    emptyText->SetActive(active);
}

}  // namespace Olvo
