#pragma once

#include "client/farm/overlays/FarmUiObject.h"
#include "client/farm/overlays/UiDragItemList.h"

namespace Olvo {

class CropDeco;

// Sows: a seed is dragged from the list over the fields. The first one goes into the field that was tapped.
class UiCropPlant : public FarmUiObject {
public:
    using FarmUiObject::Init;
    void Init(CropDeco& newCropDeco);
    void Close() override;
    UiItemIcon* GetTutorialDragIcon() const { return dragItemList->GetTutorialDragIcon(); }

private:
    void PlantAt(int itemId, Vec2 screenPoint);
    void CreateCrop(int itemId, CropDeco& field);
    void RemoveMarker();

    Ref<UiDragItemList> dragItemList;
    Ref<CropDeco> cropDeco;  // the one that was tapped
    bool isPlant = false;    // sown something already
    FIELDS(UiCropPlant, dragItemList)
};

}  // namespace Olvo
