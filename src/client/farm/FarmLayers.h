#pragma once
// The render layers of the farm's nodes. Two farms stand at the same place; only these keep them apart.

#include <cstdint>

namespace Olvo::LayerName {

constexpr int Farm = 19;  // the player's farm, and the root while it is shown
constexpr int FarmBackGround = 20;
constexpr int FarmGround = 21;
constexpr int FarmDeco = 22;                 // what is touched by its outline
constexpr int DecoTileCollider = 23;         // footprints
constexpr int OtherFarm = 24;                // everything of a visited farm
constexpr int RenderTextureCharacters = 28;  // seen only by the cameras that capture characters
constexpr int OtherRenderTextureCharacters = 29;

constexpr uint32_t MaskOf(int layer) { return 1u << layer; }

}  // namespace Olvo::LayerName
