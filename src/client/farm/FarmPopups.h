#pragma once
// The popups that open when something on the farm is tapped. Each is filled in the file of the popup that answers.

#include <functional>

#include "base/Event.h"

namespace Olvo {

class FacilityDeco;
class UiPopupBase;

namespace FarmPopups {

inline Hook<void(FacilityDeco& factory)> ShowReservedProductionPopup{"FarmPopups::ShowReservedProductionPopup"};
inline Hook<void(FacilityDeco& hut)> ShowAnimalProductionPopup{"FarmPopups::ShowAnimalProductionPopup"};
inline Hook<UiPopupBase*(std::function<void()> buy, int direction)> ShowUiCheckExpandPopup{
    "FarmPopups::ShowUiCheckExpandPopup"};
inline Hook<void()> ShowPurlinPopup{"FarmPopups::ShowPurlinPopup"};  // the main house
inline Hook<void()> ShowFishingPopup{"FarmPopups::ShowFishingPopup"};
inline Hook<void()> ShowConfirmFarmCMPopup{"FarmPopups::ShowConfirmFarmCMPopup"};  // the advert

inline Hook<void(int talkGroupId)> PlayCharaTalk{
    "FarmPopups::PlayCharaTalk"};  // a new neighbour's, which counts as read then
inline Hook<void(bool on)> HoldFlyingIcons{"FarmPopups::HoldFlyingIcons"};  // they wait until the talk is over

}  // namespace FarmPopups
}  // namespace Olvo
