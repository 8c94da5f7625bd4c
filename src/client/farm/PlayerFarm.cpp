/*
 * Adds to the common farm what only the player's own needs, placing, cancelling and grid lines,
 * and gives a visited farm its own layers. Most requests pass on to the decoration controller.
 */
#include "client/farm/PlayerFarm.h"

#include "client/farm/CameraController.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/TouchManager.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(PlayerFarm, BaseFarm);
COMPONENT(OtherFarm, BaseFarm);

void PlayerFarm::SetGridLineActive(bool active) { gridLinesObj->SetActive(active); }

void PlayerFarm::FarmPlacingDeco(const PlacingDeco& placingDeco) {
    // Clamped, so a view that looks past the edge still yields a cell of the grid.
    const Cell middle = GridCalculator::WorldPositionToGridPosition(CameraCtrl()->CameraFollowPos(), true);
    DecoContoroller().PlacingDecoObject(placingDeco,
                                        TutorialService::IsProcessing() ? TutorialCell.value_or(middle) : middle);
}

bool PlayerFarm::FarmReset() {
    // Touches are dropped first, if there is a touch manager; the result tells only whether the
    // controller had something to cancel.
    if (TouchManager* touches = FarmManager::TouchMgr()) touches->PointerReset();
    return DecoContoroller().Cancel();
}

void PlayerFarm::LevelChanged(int) { DecoContoroller().ResetExpansionArea(); }

void OtherFarm::TakeOwnLayers() {
    // The order matters: the whole branch is set first, and the characters, which are part of it,
    // then get their own layer back on top.
    GetNode().SetBranchLayer(LayerName::OtherFarm);
    GetNode().FindBelow("CharacterContainer")->SetBranchLayer(LayerName::OtherRenderTextureCharacters);
}

}  // namespace Olvo
