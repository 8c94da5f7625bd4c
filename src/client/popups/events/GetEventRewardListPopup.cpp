/*
 * Lists the presents just paid and closes on OK. Awake wires the button, while Init fills the list
 * and shows the text about a change to XP only when its flag is set.
 */
#include "client/popups/events/GetEventRewardListPopup.h"

#include "client/popups/boxes/GetItemScrollList.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/Popups.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/records/PresentType.h"

namespace Olvo {

COMPONENT(GetEventRewardListPopup, UiPopupBase);

// Free jewels and XP together, with the text switched on.
POPUP_SAMPLE(GetEventRewardListPopup) {
    const std::vector<PresentData> presents{{int(PresentType::XP), 0, 20}, {int(PresentType::JEWEL_FREE), 0, 5}};
    Popups::Show<GetEventRewardListPopup>(presents, true);
}

void GetEventRewardListPopup::Awake() {
    okButton->OnClick([this] { Close(); });
}

void GetEventRewardListPopup::Init(const std::vector<PresentData>& presentDatas, bool isChangeXp) {
    itemList->Init(presentDatas);
    changeXpText->SetActive(isChangeXp);
}

}  // namespace Olvo
