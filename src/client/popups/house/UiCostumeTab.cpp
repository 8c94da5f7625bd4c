/*
 * Sends a click through the costumes' Leave, with the base class's click as the step to go on
 * with.
 */
#include "client/popups/house/UiCostumeTab.h"

#include "client/popups/house/CostumeTabContent.h"
#include "client/popups/house/PurlinPopup.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiCostumeTab, UiToggle);

void UiCostumeTab::SetCharacter(const Sprite* picture, bool hasNew) {
    face->SetSprite(picture);
    newMark->SetActive(hasNew);
}

void UiCostumeTab::Clicked() {
    // The tab that is on leads nowhere new.
    if (IsOn()) return;
    GetNode().GetAbove<PurlinPopup>()->GetCostumes().Leave([this] { UiToggle::Clicked(); });
}

}  // namespace Olvo
