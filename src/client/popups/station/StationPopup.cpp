/*
 * Makes the two subscriptions that both station popups need, so a derived Awake has to call this
 * one.
 */
#include "client/popups/station/StationPopup.h"

#include "client/popups/station/TrainContainerMenu.h"
#include "client/sound/SeType.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(StationPopup, UiPopupBase);

void StationPopup::Awake() {
    subscriptions += CoreDataService::OnLoadTrainItemConflicted.Subscribe([this] { Close(); });
    subscriptions += popupEventTrigger->OnClick.Subscribe([this] {
        // Hide tells whether a menu was open, so a tap on bare ground stays silent.
        if (trainContainerMenu->Hide()) PlaySe(SeType::COMMON_CANCEL);
    });
}

}  // namespace Olvo
