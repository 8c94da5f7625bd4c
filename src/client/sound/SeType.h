#pragma once

#include "base/Event.h"
#include "base/Fields.h"

namespace Olvo {

// The sound effects.
enum class SeType {
    NONE = 0,
    COMMON_OK = 1,
    COMMON_CANCEL = 2,
    GET_COIN = 3,
    GET_JEWEL = 4,
    CROP_PLANT = 5,
    CROP_HARVEST = 6,
    LEVEL_UP = 7,
    TRAIN = 8,
    OPEN_BOX = 9,
    ARRIVAL_COSTUME = 10,
    ARRIVAL_RECIPE_N_R = 11,
    ARRIVAL_RECIPE_SR = 12,
    ARRIVAL_RECIPE_UR = 13,
    FISHING_REMOVE_TILE = 14,
    FISHING_DESELECT_TILE = 15,
    FISHING_GAME_CLEAR = 16,
    FISHING_GAME_OVER = 17,
    GET_ITEM = 18,
};
ENUM_NAMES(SeType, NONE, COMMON_OK, COMMON_CANCEL, GET_COIN, GET_JEWEL, CROP_PLANT, CROP_HARVEST, LEVEL_UP, TRAIN,
           OPEN_BOX, ARRIVAL_COSTUME, ARRIVAL_RECIPE_N_R, ARRIVAL_RECIPE_SR, ARRIVAL_RECIPE_UR, FISHING_REMOVE_TILE,
           FISHING_DESELECT_TILE, FISHING_GAME_CLEAR, FISHING_GAME_OVER, GET_ITEM)

// Sounds at the end of this frame, once however often it is asked for. Filled by the sound manager.
inline Hook<void(SeType)> PlaySe{"SeType::PlaySe"};

}  // namespace Olvo
