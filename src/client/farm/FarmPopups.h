#pragma once
// The popups that open when something on the farm is tapped. Filled by who owns the popups.

#include "base/Event.h"

namespace Olvo {

namespace FarmPopups {

inline Hook<void()> ShowPurlinPopup;  // the main house
inline Hook<void()> ShowFishingPopup;
inline Hook<void()> ShowConfirmFarmCMPopup;  // the advert

inline Hook<void(int talkGroupId)> PlayCharaTalk;  // a new neighbour's, which counts as read then
inline Hook<void(bool on)> HoldFlyingIcons;        // they wait until the talk is over

}  // namespace FarmPopups
}  // namespace Olvo
