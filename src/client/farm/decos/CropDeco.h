#pragma once

#include <functional>

#include "client/farm/decos/DecoObject.h"
#include "rules/records/FarmRecords.h"

namespace Olvo {

class CropObject;
class Picture;
struct Sprite;

// A field. What it shows follows from its record, frame by frame.
class CropDeco : public DecoObject {
public:
    void Init(const UserData::TileData& tileData) override;
    void Placing(const PlacingDeco& placingDeco, Cell gridPos) override;
    void Touch() override;
    Height HeightOf(const Outline& outline) const override;
    void Awake() override;
    void Update() override;

    bool Plant(int itemId, std::function<void()> onExecuted);  // false when it waits for an answer or was refused
    bool Harvest();                                            // false when there is no room for it
    bool CanPlant() const;
    bool CanHarvest() const;

    void SetSortingOrder(int order) override;
    void SetSortingLayer(SortingLayer layer) override;

private:
    void SetCropSprite(int cropId, int stage);
    void SetEffectEnabled(bool on);

    Ref<SortingGroup> decoGroup;
    Ref<CropObject> cropObject;
    Ref<SortingGroup> effectAnimObj;  // twinkles over what is ripe
    Ref<Picture> decoRenderer;        // the ground
    const Sprite* defaultSprite = nullptr;
    FIELDS(CropDeco, decoGroup, cropObject, effectAnimObj, decoRenderer)
};

}  // namespace Olvo
