#pragma once
// What widgets ask of the main scene, the stores and the farm, which know the widgets in turn. Whoever owns the answer
// fills the hook; an empty one warns and gives 0, false or none.

#include <functional>
#include <string>

#include "base/Event.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

namespace UiHooks {

// The main scene.
inline Hook<void()> ShowJewelShopPopup{"UiHooks::ShowJewelShopPopup"};
inline Hook<void()> CreateEditFarmUi{"UiHooks::CreateEditFarmUi"};
inline Event<int> OnCoinDiffUiChanged;  // a flying coin has landed: by how much the counter changes
inline Event<int> OnJewelDiffUiChanged;

// Rewarded videos. The callback gets the time at which the video was watched, and is not called for any other end.
inline Hook<bool(AdUtil::Type type, int64_t now)> CanWatchVideo{"UiHooks::CanWatchVideo"};
inline Hook<void(AdUtil::Type type, std::function<void(int64_t watchedAt)> onWatched)> ShowUiRewardVideoPopup{
    "UiHooks::ShowUiRewardVideoPopup"};

}  // namespace UiHooks

}  // namespace Olvo
