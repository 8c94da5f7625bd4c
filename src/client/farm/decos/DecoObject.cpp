/*
 * Puts one decoration on the farm grid and carries it through a move, a turn, a touch and its
 * removal. Init and Placing both bind it to a master record through InitParam, which runs before
 * the steps that use the grid size. While a select tile is shown, a change of TempGridPos starts
 * CheckPossible, which reports a frame later whether the place is free. EndMove and CancelMove
 * both drop that tile and bring back the layer that StartMove replaced.
 */
#include "client/farm/decos/DecoObject.h"

#include "base/Log.h"
#include "client/assets/SettingsAssets.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmPopups.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/SelectTile.h"
#include "client/farm/characters/CharacterManager.h"
#include "engine/draw/Outline.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/decos/PlacingDeco.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(DecoObject, FarmGridTouchObject);

using Master::MasterDataManager;

int DecoObject::DecoId() const { return decoData->id; }
int DecoObject::FacilityId() const { return parentTile ? parentTile->facilityId : -1; }
bool DecoObject::FlipFlag() const { return decoData->flipFlag; }
bool DecoObject::BoxFlag() const { return decoData->boxFlag; }
bool DecoObject::MoveFlag() const { return decoData->charaMove; }
int DecoObject::Layer() const { return decoData->layer; }
bool DecoObject::FlipImage() const { return decoData->flipImage; }

Rec<UserData::FacilityData> DecoObject::GetFacilityData() const {
    // Both -1 (no tile) and 0 are turned away here, so the farm is asked for ids from 1 up.
    return baseFarm && FacilityId() > 0 ? baseFarm->Source().GetFacility(FacilityId()) : nullptr;
}

// --- Made ----------------------------------------------------------------------------------

void DecoObject::Awake() {
    FarmGridTouchObject::Awake();
    static const Master::Deco UNKNOWN;
    // A shared blank record stands in until InitParam runs, so the getters can read through
    // decoData without a null check.
    decoData = &UNKNOWN;
}

void DecoObject::InitParam(const Master::Deco& deco) {
    // Keeps the address and makes no copy, so the record must outlive this object.
    decoData = &deco;
    SetGridSize(deco.size);
    SetTileSize();
    // Lowers the picture by half the footprint: with GridSize 2 that is one FARM_GRID_HEIGHT, with
    // 4 it is two.
    spriteLocator->SetPosition({0, float(-(GridSize * Constants::FARM_GRID_HEIGHT / 2))});
    SetSortingLayer(FarmUtil::GetSortingLayer(deco.layer));
    animationHelper = ScaleAnimationHelper(&GetNode(), float(GridSize * 5));
}

void DecoObject::SetTileSize() { tileCollider->SetPoints(FarmUtil::Footprint(GridSize)); }

void DecoObject::Init(const UserData::TileData& tileData) {
    // An unknown id keeps the record it had, the blank one for a new object; tile, flip and
    // position are set all the same.
    if (const Master::Deco* deco = MasterDataManager::Deco.FindById(tileData.decoId)) InitParam(*deco);
    SetParentTileData(tileData);
    SetFlip(tileData.flip);
    SetGridPosition(parentTile->gridPos);
    if (baseFarm) baseFarm->CharacterMgr()->AddInitCreateCharacterList(decoData->farmCharaId);
}

void DecoObject::Placing(const PlacingDeco& placingDeco, Cell gridPos) {
    // Must come before SetTempGridPos, which clamps the cell by GridSize.
    InitParam(*placingDeco.deco);
    SetTempGridPos(gridPos);
    SetFlip(false);
}

void DecoObject::SetParentTileData(const UserData::TileData& data) { SetParentTile(Tile(data)); }

// --- Moved ---------------------------------------------------------------------------------

void DecoObject::StartMove() {
    // Set before the select tile is made, because a ground decoration passes its current sorting
    // layer on to that tile.
    SetSortingLayer(SortingLayer::MoveLayer);
    CreateSelectTile(true);
    if (!IsSetParentTile()) StartRoutine(CheckPossible());  // others begin on their own free place
}

void DecoObject::EndMove() {
    SetGridPosition(TempGridPos);
    DestroySelectTile();
    SetSortingLayer(FarmUtil::GetSortingLayer(Layer()));
}

void DecoObject::CancelMove() {
    // SetFlip kills the animation only if the side changes, so one that was moved but not turned
    // needs this call. The next line reads parentTile, so a decoration without a tile must not
    // come here.
    animationHelper.Kill();
    SetFlip(parentTile->isFlip);
    SetGridPosition(GridPosition());
    DestroySelectTile();
    SetSortingLayer(FarmUtil::GetSortingLayer(Layer()));
}

void DecoObject::StoreDeco() {
    RemovePairCharacter();
    GetNode().Destroy();
}

void DecoObject::SetTempGridPos(Cell cell) {
    // Clamped before the comparison: dragging on beyond the farm's edge gives the same cell again
    // and starts no new check.
    cell = GridCalculator::GridClamp(cell, GridSize);
    if (cell == TempGridPos) return;
    animationHelper.Kill();
    FarmGridTouchObject::SetTempGridPos(cell);
    if (!selectTile) return;
    Log::Plain("SetTempGridPos :", ToText(cell));
    StartRoutine(CheckPossible());
}

// In the next frame, when the footprint is known to stand at its new place.
Routine DecoObject::CheckPossible() {
    co_await NextFrame();
    // EndMove or CancelMove may have taken the tile away during the frame that was waited for.
    if (!selectTile) co_return;
    const bool possible = !IsOverlappedDeco();
    selectTile->SetPossible(possible);
    if (baseFarm) baseFarm->DecoContoroller().OnPossibleChanged.Raise(possible);
}

bool DecoObject::IsOverlappedDeco() const {
    std::vector<Outline*> others;
    Outline::Touching(*tileCollider, LayerName::MaskOf(LayerName::DecoTileCollider), others);
    return !others.empty();
}

void DecoObject::CreateSelectTile(bool isFlashing) {
    DestroySelectTile();
    selectTile = FarmUtil::CreateFarmObj<SelectTile>(FarmPrefabName::DECO_SELECT_TILE, &GetNode(), true);
    if (!selectTile) return;
    selectTile->SetSize(GridSize);
    // Asks for the record's layer, since the current one is MoveLayer during a move.
    if (FarmUtil::GetSortingLayer(Layer()) == SortingLayer::GroundLayer) selectTile->LieOnTop(GetSortingLayer());
    if (isFlashing) selectTile->FlashingStart();
}

void DecoObject::DestroySelectTile() {
    if (selectTile) selectTile->GetNode().Destroy();
    selectTile = nullptr;
}

// --- Turned --------------------------------------------------------------------------------

void DecoObject::SetFlip(bool flip) {
    // ObjectFlip thus runs once for each real change. Subclasses that toggle their look instead of
    // setting it rely on this.
    if (Flip == flip) return;
    animationHelper.Kill();  // else it would end as it was before the turn
    Flip = flip;
    ObjectFlip();
}

void DecoObject::ObjectFlip() { GetNode().SetScale({Flip ? -1.0f : 1.0f, GetNode().Scale().y}); }

// --- Touched, and who lives with it --------------------------------------------------------

FarmTouchObject::Height DecoObject::HeightOf(const Outline&) const {
    // Goes by the current layer, so a ground decoration counts as STANDING while it is on
    // MoveLayer.
    return GetSortingLayer() == SortingLayer::GroundLayer ? Height::GROUND : Height::STANDING;
}

void DecoObject::Touch() {
    FarmGridTouchObject::Touch();
    Log::Plain("Touch DecoObject decoId:", DecoId());
    animationHelper.Play();
    if (DecoId() == MasterDataManager::Setting.GetIntValue("purlin_deco_id")) FarmPopups::ShowPurlinPopup();
}

void DecoObject::CreatePairCharacter() {
    if (baseFarm) baseFarm->CharacterMgr()->CreateDecoCharacter(decoData->farmCharaId);
}

void DecoObject::RemovePairCharacter() {
    if (baseFarm) baseFarm->CharacterMgr()->RemoveDecoCharacter(DecoId(), decoData->farmCharaId);
}

}  // namespace Olvo
