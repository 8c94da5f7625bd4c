/*
 * Shows the state of a field's record as plants, ground and a twinkle, and turns touches into
 * planting, progress or harvest. Update reads the record and picks a stage; SetCropSprite passes
 * it to the plants and changes the ground only when they took a new stage. Plant and Harvest go
 * through FieldService first and change what is seen only once that has succeeded.
 */
#include "client/farm/decos/CropDeco.h"

#include "client/assets/SettingsAssets.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/CropManager.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/decos/CropObject.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/sound/SeType.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/ComponentClass.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/FieldService.h"

namespace Olvo {

COMPONENT(CropDeco, DecoObject);

// --- Made ----------------------------------------------------------------------------------

void CropDeco::Awake() {
    DecoObject::Awake();
    sortingGroup = decoGroup;
    // This fetches the picture that setting sprites and sorting rely on, so it has to come before
    // both.
    cropObject->Init();
    cropObject->Hide();
    // Kept for the stages that have no ground sprite of their own.
    defaultSprite = decoRenderer->GetSprite();
}

void CropDeco::Init(const UserData::TileData& tileData) {
    DecoObject::Init(tileData);
    // The right stage is there at once, without waiting for the next frame.
    Update();
}

void CropDeco::Placing(const PlacingDeco& placingDeco, Cell gridPos) {
    DecoObject::Placing(placingDeco, gridPos);
    // Hiding also forgets the stage, so the next Update of a planted field sets the sprites again.
    cropObject->Hide();
}

void CropDeco::SetSortingOrder(int order) {
    DecoObject::SetSortingOrder(order);
    cropObject->SetSortingOrder(order);
    // One above the plants, so that the twinkle is drawn over them.
    effectAnimObj->SetSortingOrder(order + 1);
}

// The ground lies among the ground, the plants stand among decorations and characters.
void CropDeco::SetSortingLayer(SortingLayer layer) {
    DecoObject::SetSortingLayer(layer);
    // A field on GroundLayer gets its plants on DecoLayer; on another layer, such as MoveLayer,
    // ground and plants stay together.
    const SortingLayer plants = layer == SortingLayer::GroundLayer ? SortingLayer::DecoLayer : layer;
    cropObject->SetSortingLayer(plants, sortingOrder());
    effectAnimObj->SetSorting(plants, sortingOrder() + 1);
}

// --- Shown ---------------------------------------------------------------------------------

bool CropDeco::CanPlant() const {
    const Rec<UserData::FacilityData> data = GetFacilityData();
    return data && CropManager::GetState(*data) == CropState::NONE;
}

bool CropDeco::CanHarvest() const {
    const Rec<UserData::FacilityData> data = GetFacilityData();
    return data && CropManager::GetState(*data) == CropState::COMPLETE;
}

// A progress of 0.3 gives stage 1, 0.5 gives 2, and from 1 on it is 3 with the twinkle. An
// unplanted field is left as it is, so whoever empties it has to clear the plants and the twinkle.
void CropDeco::Update() {
    const Rec<UserData::FacilityData> data = GetFacilityData();
    if (!CropManager::IsPlanted(data)) return;
    const float progress = CropManager::GetProgress(*data);
    SetCropSprite(data->cropId, progress >= 1 ? 3 : progress >= 0.5f ? 2 : 1);
    SetEffectEnabled(progress >= 1);
    if (progress >= 1 && TutorialService::IsProcessing() && baseFarm->DecoContoroller().IsCropHarvest())
        TutorialService::SetProceedFlag(TutorialStep::GROW);
}

void CropDeco::SetCropSprite(int cropId, int stage) {
    // Update comes here every frame; this ends the work early while the stage is the same.
    if (!cropObject->SetSprite(cropId, stage)) return;
    const std::string name = FieldSpriteNames::GetName(cropId, stage);
    decoRenderer->SetSprite(name.empty() ? defaultSprite : SpriteManager::GetDecoSprite(DecoId(), false, name));
}

void CropDeco::SetEffectEnabled(bool on) { effectAnimObj->GetNode().SetActive(on); }

// --- Touched -------------------------------------------------------------------------------

FarmTouchObject::Height CropDeco::HeightOf(const Outline& outline) const {
    // The plants' outline sits on the node of cropObject, so comparing nodes tells it from the
    // outline of the ground.
    return &outline.GetNode() == &cropObject->GetNode() ? Height::STANDING : Height::GROUND;
}

void CropDeco::Touch() {
    DecoObject::Touch();
    const Rec<UserData::FacilityData> data = GetFacilityData();
    FarmUi* ui = FarmUi::Instance();
    if (!data || !ui || CropManager::GetState(*data) == CropState::COMPLETE) return;  // it was harvested by the press
    if (CropManager::GetState(*data) == CropState::GROWING) {
        ui->CreateProgressUi(CropManager::CreateCropProgressData(*this));
        return CreateSelectTile(false);
    }
    // What gets here is neither ripe nor growing, so the player is offered something to plant.
    ui->CreateCropPlantUi(*this);
    CreateSelectTile(false);
    TutorialService::SetProceedFlag(TutorialStep::TAP_FIELD);
}

bool CropDeco::Plant(int itemId, std::function<void()> onExecuted) {
    // The answer may come after the field is gone, so the callback holds a Ref and checks it. In
    // that case onExecuted isn't called either.
    return FieldService::Plant(FacilityId(), itemId, [field = Ref<CropDeco>(this), onExecuted] {
        if (!field) return;
        field->Update();
        field->GetFarm()->CharacterMgr()->AddWateringCrop(field);
        PlaySe(SeType::CROP_PLANT);
        if (onExecuted) onExecuted();
    });
}

bool CropDeco::Harvest() {
    // A refused harvest ends here, with plants and twinkle unchanged.
    if (!FieldService::Harvest(FacilityId(), FarmUtil::IconPosition(GetNode().WorldPosition()))) return false;
    cropObject->PullOut();
    PlaySe(SeType::CROP_HARVEST);
    // Update doesn't touch an unplanted field, so the twinkle has to be put out here.
    SetEffectEnabled(false);
    if (TutorialService::IsProcessing() && baseFarm->DecoContoroller().IsCropHarvestEnd())
        TutorialService::SetProceedFlag(TutorialStep::HARVEST);
    return true;
}

}  // namespace Olvo
