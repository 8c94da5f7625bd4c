#pragma once
// The keyed lists of content/settings, and what is found in them. What is missing is none, with a warning.

#include <cstdint>
#include <string>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Geometry.h"

namespace Olvo {

class Template;

enum class UiPrefabName { NONE = 0, ITEM_ICON = 1, TIME_GAUGE = 2 };
ENUM_NAMES(UiPrefabName, NONE, ITEM_ICON, TIME_GAUGE)

enum class FarmPrefabName {
    NONE = 0,
    DECO_SELECT_TILE = 1,
    LONG_TAP_UI = 2,
    CROP_PLANT = 3,
    CROP_SHORTEN = 4,
    PROGRESS = 5,
    PRODUCTION_INFO = 6,
    CHARACTER_QUAD = 7,
    EDIT_FARM = 8,
    OTHER_FARM = 9,
    PROFILE_UI = 10,
    SELECT_EXPANSION_TILE = 11,
    FARM_MESSAGE = 12,
    FACILITY_BUILD_COMPLETE_ICON = 13,
    FACILITY_ITEM_AREA = 14,
};
ENUM_NAMES(FarmPrefabName, NONE, DECO_SELECT_TILE, LONG_TAP_UI, CROP_PLANT, CROP_SHORTEN, PROGRESS, PRODUCTION_INFO,
           CHARACTER_QUAD, EDIT_FARM, OTHER_FARM, PROFILE_UI, SELECT_EXPANSION_TILE, FARM_MESSAGE,
           FACILITY_BUILD_COMPLETE_ICON, FACILITY_ITEM_AREA)

enum class EffectType {
    None = 0,
    KirakiraLoop = 1,    // on items in a showcase
    KirakiraSplash = 2,  // on things of the farm that were touched
};
ENUM_NAMES(EffectType, None, KirakiraLoop, KirakiraSplash)

// --- Templates by key

namespace UiPrefabs {
const Template* GetPrefab(UiPrefabName key);
}
namespace FarmPrefabs {
const Template* GetPrefab(FarmPrefabName key);
}
namespace EffectPrefabs {
const Template* GetPrefab(EffectType key);
}  // namespace EffectPrefabs
namespace AnimalAnimePrefabs {
const Template* GetPrefab(int decoId);
}

// --- Numbers and names

// The end of the name of a field's picture while this crop stands on it; empty: the field looks as always.
namespace FieldSpriteNames {
std::string GetName(int cropId, int index);
}

struct CharacterSetting {
    int32_t characterId = 0;
    int32_t characterOffset = 0;
    Vec2 characterColliderOffset;
    Vec2 characterClliderSize;
    FIELDS(CharacterSetting, characterId, characterOffset, characterColliderOffset, characterClliderSize)
};
namespace CharacterSettings {
const CharacterSetting* GetSetting(int characterId);
}

// Of a production popup's title; none: it keeps its own.
namespace ProductionTitleColorSettings {
const Color* GetTextColor(int decoId);
}

// The cell over which the farm's camera begins.
namespace CameraSetting {
Vec2 GetDefaultCameraPos();
float GetFirstViewScale(int level);
}  // namespace CameraSetting

}  // namespace Olvo
