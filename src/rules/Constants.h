#pragma once
// Numbers and names that several areas share.

namespace Olvo::Constants {

constexpr int PERMANENT_SHOP_ITEM_IDS[] = {91001, 91002, 92001, 92002, 92003, 92004};

constexpr int FISHING_TILE_FIRST = 100;                     // kinds 100 to 135
constexpr int FISHING_TILE_COUNT = 36;

constexpr float TIMEOUT_SEC = 7200;                         // a longer pause leads back to the title
constexpr int NOTIFICATION_MILK_DECO_ID = 1030000;          // huts that tell when they are done
constexpr int NOTIFICATION_EGG_DECO_ID = 1030010;
constexpr int MARNOLI_BOX_ID = 100;                         // its shop text lists the contents by rarity

constexpr int FARM_GRID_WIDTH = 120;                        // of a cell, in world units
constexpr int FARM_GRID_HEIGHT = 60;
constexpr int FARM_GRID_COUNT = 100;                        // cells on each side
constexpr const char* FARM_CAMERA_TAG = "FarmCameraTag";
constexpr float CAMERA_AUTO_SCROLL_AREA_SIZE = 0.1f;        // of the screen, along each edge
constexpr int FARM_FACILITY_INFO_POS_Y = 130;
constexpr int PRODUCTION_RESERVED_MAX_SLOT_COUNT = 9;       // of a factory
constexpr int PRODUCTION_ANIMAL_MAX_SLOT_COUNT = 8;         // of an animal hut

// Names of templates, for Format.
constexpr const char* FARM_DECO_PREFAB_NAME_FORMAT = "deco_prefab_{0}";
constexpr const char* FARM_PURLIN_PREFAB_NAME_FORMAT = "purlin_prefab_{0}";
constexpr const char* FARM_COSTUME_PREFAB_NAME_FORMAT = "costume_prefab_{0}";
constexpr const char* FARM_CHARACTER_PREFAB_NAME_FORMAT = "chara_prefab_{0:D5}";
constexpr const char* TITLE_BACKGROUND_PREFAB_NAME_FORMAT = "title_background_prefab_{0}";
constexpr const char* CHARACTER_SETTINGS = "CharacterSettings";
constexpr const char* INTERNAL_CHARACTER_SETTINGS = "InternalCharacterSettings";

}  // namespace Olvo::Constants
