#pragma once

#include <memory>
#include <vector>

#include "base/Event.h"
#include "base/Routine.h"
#include "client/farm/CellIndex.h"
#include "engine/scene/Geometry.h"
#include "rules/decos/PlacingDeco.h"

namespace Olvo {

class BaseFarm;
class CropDeco;
class DecoObject;
class ExpansionArea;
class FarmEvent;
class Outline;
class Template;
namespace Master {
struct Expansion;
}
namespace UserData {
struct TileData;
}

// What stands on a farm: it finds what lies under a finger, and carries out the player's editing.
class FarmDecoController {
public:
    enum class FarmEventMode { NORMAL = 0, CROP_HARVEST = 1, DECO_MOVE = 2, EDIT_FARM = 3, SHOW_OTHER_FARM = 4 };

    explicit FarmDecoController(BaseFarm& farm);
    ~FarmDecoController();

    Ref<DecoObject> MoveDeco;           // being moved or placed
    Ref<FarmTouchObject> SelectObject;  // pressed last
    Event<> OnDecoMoveEvent;            // any decoration begins to move
    Event<bool> OnPossibleChanged;      // whether the moved one may stand where it is

    Routine Init(int backgroundImageNo);

    // --- What stands where
    DecoObject* GetDecoFromGrid(Cell gridPos);
    ExpansionArea* GetExpansionAreaFromGrid(Cell gridPos);
    std::vector<CropDeco*> GetCropList() const;
    DecoObject* GetFacilityDeco(int decoId) const;
    bool IsCropHarvest() const;     // every field is ripe
    bool IsCropHarvestEnd() const;  // none is
    bool IsCropPlantEnd() const;    // none is empty
    const std::vector<Ref<DecoObject>>& DecoList() const { return decoList; }
    void AddDeco(DecoObject* deco);
    void RemoveDeco(DecoObject* deco);
    void CellsChanged();

    void RemoveExpansionArea(ExpansionArea* area);
    void ResetExpansionArea();  // each decides anew whether it's for sale
    void SetBackgroundImageNo(int backgroundNo);

    // --- Touches
    FarmEventMode Mode() const { return mode; }
    void SetMode(FarmEventMode newMode);
    FarmTouchObject* GetTouchObject(Vec2 screenPos);  // for taps: a sign, the front picture, then the cell
    FarmTouchObject* GetSweptObject(Vec2 screenPos);  // for a finger that passes over fields: the cell first

    // --- Editing
    void PlacingDecoObject(const PlacingDeco& placing, Cell gridPos);
    bool HasPlacedCopy() const;  // of what is being placed
    void StartDecoMove(bool isNew, const PlacingDeco* placing);
    void FlipMoveDeco();
    void ConfirmDecoPosition();
    void StoreDeco();
    void CancelDecoMove();
    bool Cancel();  // false when nothing was open
    void Reset();

private:
    DecoObject* BuildDeco(const UserData::TileData& tile);
    void BuildArea(const Master::Expansion& row, int backgroundImageNo);
    Node* LayerOf(int layer) const;
    void InitTouchEvent();

    DecoObject* GetFrontDeco(Vec2 screenPos) const;  // of those that rise from the ground
    bool IsTouchMoveDeco(Vec2 screenPos);
    std::vector<Outline*> GetHitColliders(Vec2 screenPos, uint32_t mask) const;
    std::vector<FarmTouchObject*> GetRayHitCollidersObjects(Vec2 screenPos) const;

    void CreateDecoObject(const PlacingDeco& placing, Cell gridPos);
    void ConfirmNew();
    void BuildPaidDeco(const UserData::TileData& tile);
    void Placed(DecoObject& deco, const UserData::TileData& tile);
    void ContinuePlacing(DecoObject& confirmDeco);
    Cell SetContinueMoveDecoPosition(DecoObject& confirmDeco);
    void EndDecoMove();

    Ref<Node> decoLayer, groundLayer;
    std::shared_ptr<FarmEvent> farmEvent;
    std::vector<Ref<DecoObject>> decoList;
    std::vector<Ref<ExpansionArea>> expansionAreaList;
    CellIndex decoCells, areaCells;
    std::unique_ptr<PlacingDeco> placingDeco;
    Ref<DecoObject> placedDeco;
    bool isBuyPlacing = false;
    Ref<BaseFarm> baseFarm;
    FarmEventMode beforeMode = FarmEventMode::NORMAL, mode = FarmEventMode::NORMAL;
};

}  // namespace Olvo
