#pragma once
// Where archives put their sprites.

#include <string_view>
#include <unordered_map>

#include "engine/assets/Sprite.h"

namespace Olvo::SpriteStore {

Sprite& Keep(std::string_view atlas, std::string_view name);

}  // namespace Olvo::SpriteStore
