#pragma once

#include "client/farm/overlays/FarmUiObject.h"
#include "client/farm/overlays/UiDragItemList.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class CropDeco;

// Sows: a seed is dragged from the list over the fields. The first one goes into the field that was tapped.
class UiCropPlant : public FarmUiObject, public PointerHandler {
public:
    using FarmUiObject::Init;
    void Init(CropDeco& newCropDeco);
    void Close() override;
    UiItemIcon* GetTutorialDragIcon() const { return dragItemList->GetTutorialDragIcon(); }

    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void OnPause(bool paused) override;

private:
    void Press(PointerEvent& event);
    void Drag(PointerEvent& event);
    void Release();
    void PlantAt(Vec2 screenPoint);
    void CreateCrop(CropDeco& field);
    void RemoveMarker();
    void ResetDrag();

    Ref<UiDragItemList> dragItemList;
    Ref<CropDeco> cropDeco;  // the one that was tapped
    UiDragItemList::SelectedData selected;
    Ref<UiItemIcon> selectedIcon;
    bool isPlant = false;  // sown something already
    FIELDS(UiCropPlant, dragItemList)
};

}  // namespace Olvo
