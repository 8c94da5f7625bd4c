/*
 * Puts the farm's decoration controller into its edit mode as soon as it opens, and leaves the way
 * out to the back button, which resets the farm.
 */
#include "client/farm/overlays/UiEditFarm.h"

#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/ui/UiButton.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(UiEditFarm, FarmUiObject);

constexpr float TEXT_HIDE_TIME = 5, TEXT_FADE_TIME = 1;

void UiEditFarm::Init() {
    FarmUiObject::Init();
    backButton->OnClick([] { FarmManager::PlayerFarm()->FarmReset(); });
    FarmManager::PlayerFarm()->DecoContoroller().SetMode(FarmDecoController::FarmEventMode::EDIT_FARM);
    // The hint stays for 5 seconds and has faded after 6; the overlay itself remains.
    Tweens::Fade(hint, 0, TEXT_FADE_TIME)->SetDelay(TEXT_HIDE_TIME);
}

}  // namespace Olvo
