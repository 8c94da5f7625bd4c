/*
 * Turns a drag from the seed list into sown fields. The list reports each move of the finger,
 * PlantAt finds the field below it, and CreateCrop sows there if it can. The overlay goes when
 * sowing fails, when the controller says that sowing is at an end, or, outside the tutorial, when
 * the hand is emptied after something was sown.
 */
#include "client/farm/overlays/UiCropPlant.h"

#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/overlays/FarmUi.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiCropPlant, FarmUiObject);

constexpr float TO_LOWER_TIP = 90;  // of a field, from its node

void UiCropPlant::Init(CropDeco& newCropDeco) {
    FarmUiObject::Init();
    cropDeco = &newCropDeco;
    dragItemList->Init(newCropDeco.DecoId());
    Node& list = dragItemList->GetNode();
    StandAtEdge(list, IsLow(list, newCropDeco.GetNode().WorldPosition() - Vec2{0, TO_LOWER_TIP}));
    dragItemList->destination = [this] {
        if (!cropDeco) return Vec2();
        // The field lies in the farm's world, the list in the screen's; the way from one to the
        // other leads through this node's local coordinates.
        return GetNode().ToWorld(
            FarmUtil::WorldPointToLocalPointInRectangle(GetNode(), cropDeco->GetNode().WorldPosition()));
    };
    subscriptions += dragItemList->OnOver.Subscribe(
        [this](int itemId, const PointerEvent& event) { PlantAt(itemId, event.position); });
    subscriptions += dragItemList->OnHandEmptied.Subscribe([this] {
        // If nothing was sown yet, the list stays open for another try.
        if (isPlant && !TutorialService::IsProcessing()) FarmUi::Instance()->DestroyUiObject();
    });
}

void UiCropPlant::Close() {
    // Must come before EmptyHand, which raises OnHandEmptied: the handler above would ask for this
    // overlay's destruction again in the midst of closing.
    subscriptions.End();
    RemoveMarker();
    dragItemList->EmptyHand();
}

void UiCropPlant::RemoveMarker() {
    if (cropDeco) cropDeco->DestroySelectTile();
}

// --- Sowing --------------------------------------------------------------------------------

void UiCropPlant::PlantAt(int itemId, Vec2 screenPoint) {
    auto* field = dynamic_cast<CropDeco*>(FarmManager::PlayerFarm()->DecoContoroller().GetSweptObject(screenPoint));
    // Until the tapped field is sown, a finger that sweeps over its neighbours sows nothing there.
    if (!field || (field != cropDeco && !isPlant)) return;
    if (!TutorialService::IsProcessing()) dragItemList->Hide();  // the farm must be seen
    CreateCrop(itemId, *field);
}

void UiCropPlant::CreateCrop(int itemId, CropDeco& field) {
    // The finger reports many moves over one field, so a field that cannot take a seed is passed
    // over in silence, not treated as a failure.
    if (!field.CanPlant()) return;
    // The callback may run when the overlay is gone, so it holds a Ref that it can test, not a
    // bare this.
    const Ref<UiCropPlant> self = this;
    const bool done = field.Plant(itemId, [self] {
        if (!self) return;
        self->isPlant = true;
        self->RemoveMarker();
        if (!FarmManager::PlayerFarm()->DecoContoroller().IsCropPlantEnd()) return;
        FarmUi::Instance()->DestroyUiObject();
        TutorialService::SetProceedFlag(TutorialStep::SOW);
    });
    if (!done) FarmUi::Instance()->DestroyUiObject();
}

}  // namespace Olvo
