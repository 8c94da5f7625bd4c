#pragma once

#include <vector>

#include "client/assets/SettingsAssets.h"
#include "client/farm/Cell.h"
#include "engine/draw/DrawItem.h"
#include "engine/scene/Node.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo::FarmUtil {

SortingLayer GetSortingLayer(int layer);    // of a decoration's record
std::vector<Vec2> Footprint(int gridSize);  // around its middle, a little inside the cells

// Land is bought in blocks, named by their first cell.
int GetExpansionId(Cell cellWithin);
Cell GetExpansionGridPosition(int expansionId);
bool IsExtended(int id);                   // open on the player's farm
bool IsExtendedAdjacent(int expansionId);  // one of its four neighbours is

bool IsItemUnlock(int itemId);

// From a point of the farm to one of `rect`, a node of the screen.
Vec2 WorldPointToLocalPointInRectangle(const Node& rect, Vec2 worldPos);

// Where an icon that flies off from a point of the farm begins; none while there is no screen for it.
OptionalPosition IconPosition(Vec2 worldPos);

// Null when there is no such template.
Node* CreateFarmNode(FarmPrefabName name, Node* parent, bool setParentLayer);

template <class T>
T* CreateFarmObj(FarmPrefabName name, Node* parent, bool setParentLayer) {
    Node* node = CreateFarmNode(name, parent, setParentLayer);
    return node ? node->Get<T>() : nullptr;
}

}  // namespace Olvo::FarmUtil
