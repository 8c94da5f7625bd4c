/*
 * Sets up the boost list and the costume tabs when opened, and sends the close request and the
 * back key through PopupClose, so that an unsaved costume choice is settled before the popup goes.
 */
#include "client/popups/house/PurlinPopup.h"

#include "client/farm/FarmPopups.h"
#include "client/popups/house/CostumeTabContent.h"
#include "client/popups/house/SpecialItemlList.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/UiPopup.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(PurlinPopup, UiPopupBase);

static Fills fillPurlin(FarmPopups::ShowPurlinPopup, MainPopupManager::ShowPurlinPopup);

CostumeTabContent& PurlinPopup::GetCostumes() const { return *costumeItemContent; }

void PurlinPopup::Open() {
    UiPopupBase::Open();
    specialItemList->Init();
    costumeItemContent->Init();
    GetPopup()->onCloseWanted = [this] { PopupClose(); };
}

void PurlinPopup::PopupClose() {
    // The real Close is passed along as the last step, so it does not run while the question is
    // unanswered.
    costumeItemContent->Close([this] { Close(); });
}

bool PurlinPopup::OnBackKeyDown() {
    PopupClose();
    return true;
}

}  // namespace Olvo
