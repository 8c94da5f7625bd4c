#pragma once
// Numbers and names that several areas share.

namespace Olvo::Constants {

constexpr double TIMEOUT_SEC = 7200;                // a longer pause leads back to the title
constexpr int NOTIFICATION_MILK_DECO_ID = 1030000;  // the huts that have a reminder
constexpr int NOTIFICATION_EGG_DECO_ID = 1030010;

constexpr int FARM_GRID_WIDTH = 120;  // of a cell, in world units
constexpr int FARM_GRID_HEIGHT = 60;
constexpr int FARM_GRID_COUNT = 100;  // cells on each side
constexpr int FARM_BLOCK_SIZE = 5;    // the same of a block of land; its id ends in the y and the x of its first cell
constexpr const char* FARM_CAMERA_TAG = "FarmCameraTag";
constexpr float CAMERA_AUTO_SCROLL_AREA_SIZE = 0.1f;  // of the screen, along each edge
constexpr int FARM_FACILITY_INFO_POS_Y = 130;
constexpr int PRODUCTION_RESERVED_MAX_SLOT_COUNT = 9;  // of a factory
constexpr int PRODUCTION_ANIMAL_MAX_SLOT_COUNT = 8;    // of an animal hut

}  // namespace Olvo::Constants
