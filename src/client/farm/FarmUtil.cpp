/*
 * Helps the rest of the farm with small conversions: record numbers to layers, cells to block ids
 * and back, farm points to screen points, and prefab names to nodes. Block ids pack the first cell
 * of a block into one number, and the tests for open land unpack it again. Nothing here keeps
 * state; the answers come from the services, the master data, the camera and the screen layer of
 * the farm.
 */
#include "client/farm/FarmUtil.h"

#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/overlays/FarmUi.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/Constants.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

using Master::MasterDataManager;

constexpr int FIRST_ID = 1000000, ROW = 1000;
constexpr int BLOCK = Constants::FARM_BLOCK_SIZE;

// An unknown number has no layer of its own: it lies among the plain things, below all others.
SortingLayer FarmUtil::GetSortingLayer(int layer) {
    switch (layer) {
        case 0: return SortingLayer::DecoLayer;
        case 1: return SortingLayer::GroundLayer;
        case 2: return SortingLayer::MoveLayer;
        default: return SortingLayer::Default;
    }
}

std::vector<Vec2> FarmUtil::Footprint(int n) {
    // Half the width and height of the diamond, each 5 units short. The corners run from the lower
    // one through left, top and right.
    const float x = float(n * Constants::FARM_GRID_WIDTH / 2 - 5), y = float(n * Constants::FARM_GRID_HEIGHT / 2 - 5);
    return {{0, -y}, {-x, 0}, {0, y}, {x, 0}};
}

// --- Blocks of land ------------------------------------------------------------------------

int FarmUtil::GetExpansionId(Cell cell) { return FIRST_ID + (cell.y - cell.y % BLOCK) * ROW + cell.x - cell.x % BLOCK; }

// Undoes GetExpansionId: 1008004 leaves 8004, so x is 4 and y is 8. The 64-bit subtraction cannot
// overflow for very low ids.
Cell FarmUtil::GetExpansionGridPosition(int id) {
    const int64_t n = int64_t(id) - FIRST_ID;  // another farm's list may hold any number
    return {int(n % ROW), int(n / ROW)};
}

bool FarmUtil::IsExtended(int id) {
    if (FarmService::IsExpanded(id)) return true;
    // A block on sale that is not bought is closed. Any other id counts as open land if its cell
    // lies on the grid: 999996 gives (-4, 0), which the clamp changes, so it is closed.
    if (MasterDataManager::Expansion.ContainsKey(id)) return false;
    const Cell cell = GetExpansionGridPosition(id);
    return cell == GridCalculator::GridClamp(cell, 1);
}

bool FarmUtil::IsExtendedAdjacent(int id) {
    return IsExtended(id + BLOCK) || IsExtended(id - BLOCK) || IsExtended(id + BLOCK * ROW) ||
           IsExtended(id - BLOCK * ROW);
}

// --- Others --------------------------------------------------------------------------------

bool FarmUtil::IsItemUnlock(int itemId) {
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    // An unknown item counts as locked; reaching exactly the unlock level is enough.
    return item && CoreDataService::GetLevel() >= item->unlockLv;
}

Vec2 FarmUtil::WorldPointToLocalPointInRectangle(const Node& rect, Vec2 worldPos) {
    const Camera* camera = FarmManager::FarmCamera();
    // Goes from farm to surface to the node's own space; without a camera the answer is the
    // origin.
    return camera ? ScreenPoint::ToLocal(rect, camera->ToSurface(worldPos)) : Vec2();
}

OptionalPosition FarmUtil::IconPosition(Vec2 worldPos) {
    const FarmUi* ui = FarmUi::Instance();
    if (!ui) return {};
    const Vec2 at = WorldPointToLocalPointInRectangle(ui->GetNode(), worldPos);
    return ScreenPosition{at.x, at.y};
}

Node* FarmUtil::CreateFarmNode(FarmPrefabName name, Node* parent, bool setParentLayer) {
    Node* node = Copy(FarmPrefabs::GetPrefab(name), parent);
    // Moves the whole branch to the parent's layer; otherwise the copy keeps the layers of its
    // template.
    if (node && parent && setParentLayer) node->SetBranchLayer(parent->Layer());
    return node;
}

}  // namespace Olvo
