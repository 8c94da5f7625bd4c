#pragma once
// The popups that open when something on the farm is tapped. Each is filled in the file of the popup that answers.

#include <functional>
#include <memory>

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
inline Hook<void()> ShowStationPopup{"FarmPopups::ShowStationPopup"};
inline Hook<void()> ShowOtherStationPopup{"FarmPopups::ShowOtherStationPopup"};
inline Hook<void()> ShowFishingPopup{"FarmPopups::ShowFishingPopup"};
inline Hook<void()> ShowConfirmFarmCMPopup{"FarmPopups::ShowConfirmFarmCMPopup"};  // the advert

// A new neighbour's talk, which counts as read then. The flying icons wait until the hold is let go.
inline Hook<void(int talkGroupId, std::shared_ptr<void> iconHold)> PlayCharaTalk{"FarmPopups::PlayCharaTalk"};

}  // namespace FarmPopups
}  // namespace Olvo
