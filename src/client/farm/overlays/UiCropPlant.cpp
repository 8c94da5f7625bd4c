#include "client/farm/overlays/UiCropPlant.h"

#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/farm/overlays/UiProductionInfo.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiUtil.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/master/MasterRecords.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiCropPlant, FarmUiObject);

constexpr float TO_LOWER_TIP = 90;  // of a field, from its node

void UiCropPlant::Init(CropDeco& newCropDeco) {
    FarmUiObject::Init();
    cropDeco = &newCropDeco;
    dragItemList->Init(newCropDeco.DecoId());
    KeepInSight(dragItemList->GetNode(), newCropDeco.GetNode().WorldPosition() - Vec2{0, TO_LOWER_TIP});
}

void UiCropPlant::Close() {
    RemoveMarker();
    ResetDrag();
}

void UiCropPlant::RemoveMarker() {
    if (cropDeco) cropDeco->DestroySelectTile();
}

void UiCropPlant::ResetDrag() {
    if (selected.dragIconRect) selected.dragIconRect->Destroy();
    if (selected.uiProductionInfo) selected.uiProductionInfo->GetNode().Destroy();
    if (selectedIcon) selectedIcon->SetSpriteActive(true);
    selected = {};
    selectedIcon = nullptr;
}

void UiCropPlant::OnPause(bool paused) {
    if (paused) ResetDrag();
}

// --- The finger ----------------------------------------------------------------------------

bool UiCropPlant::HandlesPointer(PointerKind kind) const {
    return kind != PointerKind::Wheel && kind != PointerKind::BeforeDrag;
}

void UiCropPlant::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    switch (kind) {
        case PointerKind::Down: return Press(event);
        case PointerKind::BeginDrag:
            if (selected.uiProductionInfo) selected.uiProductionInfo->GetNode().Destroy();
            return;
        case PointerKind::Drag: return Drag(event);
        case PointerKind::Up: return Release();
        default: return;
    }
}

void UiCropPlant::Press(PointerEvent& event) {
    UiItemIcon* icon = UiUtil::GetTouchUi<UiItemIcon>(event);
    if (dragItemList->IsUiScroll() || !icon) return;
    ResetDrag();
    selected = dragItemList->TouchSelectIcon(*icon, GetNode());
    selectedIcon = icon;
    icon->SetSpriteActive(false);
}

void UiCropPlant::Drag(PointerEvent& event) {
    if (dragItemList->IsUiScroll() || !selected.selectedItemData || selected.isSelectedUnlockIcon) return;
    if (selected.dragIconRect) selected.dragIconRect->SetOffset(ScreenPoint::ToLocal(GetNode(), event.position));
    PlantAt(event.position);
}

void UiCropPlant::Release() {
    const bool isOver = isPlant && !TutorialService::IsProcessing();
    ResetDrag();
    if (isOver && FarmUi::Instance()) FarmUi::Instance()->DestroyUiObject();
}

// --- Sowing --------------------------------------------------------------------------------

void UiCropPlant::PlantAt(Vec2 screenPoint) {
    auto* field = dynamic_cast<CropDeco*>(FarmManager::PlayerFarm()->DecoContoroller().GetTouchObject(screenPoint));
    if (!field || (field != cropDeco && !isPlant)) return;
    if (!TutorialService::IsProcessing()) dragItemList->GetNode().SetActive(false);  // the farm must be seen
    CreateCrop(*field);
}

void UiCropPlant::CreateCrop(CropDeco& field) {
    if (!field.CanPlant()) return;
    const Ref<UiCropPlant> self = this;
    const bool done = field.Plant(selected.selectedItemData->id, [self] {
        if (!self) return;
        self->isPlant = true;
        self->RemoveMarker();
        if (!FarmManager::PlayerFarm()->DecoContoroller().IsCropPlantEnd()) return;
        FarmUi::Instance()->DestroyUiObject();
        TutorialService::SetProceedFlag(TutorialStep::SOW);
    });
    if (done) return;
    ResetDrag();
    RemoveMarker();
    FarmUi::Instance()->DestroyUiObject();
}

}  // namespace Olvo
