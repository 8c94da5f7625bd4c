/*
 * Sets up one decoration's button in the list. DecoCommon on the same node draws the face and
 * returns the status, which then picks the background and decides whether the entry counts as new.
 */
#include "client/popups/decos/DecoButton.h"

#include "client/popups/decos/DecoCommon.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiDisabledOnTutorial.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/decos/DecoListService.h"
#include "rules/master/MasterRecords.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(DecoButton, CatalogueEntry);

void DecoButton::Init(const DecoPopupService::DecoStatus& entry, const Sprite* availableSprite,
                      const Sprite* unavailableSprite, std::function<void()> onClick) {
    const int decoId = entry.deco->id;
    GetNode().SetName("deco_" + std::to_string(decoId));
    categoryType = entry.deco->type;
    isHeld = entry.unplacedDecoNum > 0;

    const bool isAvailable = Get<DecoCommon>()->SetData(entry) == DecoCommon::DecoStatusType::AVAILABLE;
    Get<Image>()->SetSprite(isAvailable ? availableSprite : unavailableSprite);
    const bool isNew = isAvailable && !entry.isChecked;
    // The mark also appears for a facility waiting to be placed, even if the entry was checked
    // before.
    exclamation->SetActive(isNew || entry.unplacedFacilityNum > 0);
    if (auto* lock = Get<UiDisabledOnTutorial>())
        lock->SetActiveSpecifiedIds(TutorialService::GetActiveSpecifiedIds(decoId));

    // The id and isNew are captured by value, because entry is only a reference for the length of
    // Init.
    button->OnClick([this, decoId, isNew, onClick] {
        if (isNew) {
            exclamation->SetActive(false);
            DecoListService::CheckDeco(decoId);
        }
        onClick();
    });
}

}  // namespace Olvo
