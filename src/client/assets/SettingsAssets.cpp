/*
 * Reads the settings lists: templates by enum value or id, sprite names, character settings,
 * colours and camera values. A lookup asks Settings for a record by type and name, then searches
 * it or reads a value from it. Pointers to settings and colours lead into those records, so the
 * caller must not delete them.
 */
#include "client/assets/SettingsAssets.h"

#include "engine/scene/SettingsAsset.h"
#include "engine/scene/Template.h"

namespace Olvo {

template <class K>
struct TemplateEntry {
    K key{};
    std::string prefab;
    FIELDS(TemplateEntry, key, prefab)
};

template <class K>
struct TemplateList {
    std::vector<TemplateEntry<K>> prefabs;
    FIELDS(TemplateList, prefabs)
};

template <class K>
static const Template* FindTemplate(const char* list, K key) {
    // Searched from the front, so of two entries with one key the first counts. Only a missing
    // entry is logged here; a listed name goes to Template::Find as it is.
    for (const TemplateEntry<K>& entry : Settings<TemplateList<K>>(list).prefabs)
        if (entry.key == key) return Template::Find(entry.prefab);
    Log::Warning(list, " has no entry ", int(key));
    return nullptr;
}

const Template* UiPrefabs::GetPrefab(UiPrefabName key) { return FindTemplate("UiPrefabs", key); }
const Template* FarmPrefabs::GetPrefab(FarmPrefabName key) { return FindTemplate("FarmPrefabs", key); }
const Template* EffectPrefabs::GetPrefab(EffectType key) { return FindTemplate("EffectPrefabs", key); }
const Template* AnimalAnimePrefabs::GetPrefab(int decoId) {
    // The cast fixes K as int32_t, so plain ids go through the same search as the enum keys.
    return FindTemplate("AnimalAnimePrefabs", int32_t(decoId));
}

// --- Lists ---------------------------------------------------------------------------------

struct FieldSpriteName {
    int32_t cropId = 0, index = 0;
    std::string name;
    FIELDS(FieldSpriteName, cropId, index, name)
};

struct FieldSpriteNameList {
    std::vector<FieldSpriteName> nameList;
    FIELDS(FieldSpriteNameList, nameList)
};

std::string FieldSpriteNames::GetName(int cropId, int index) {
    for (const FieldSpriteName& entry : Settings<FieldSpriteNameList>("FieldSpriteNames").nameList)
        if (entry.cropId == cropId && entry.index == index) return entry.name;
    // No match gives an empty name, without a warning.
    return {};
}

struct CharacterSettingList {
    std::vector<CharacterSetting> charaSettings;
    FIELDS(CharacterSettingList, charaSettings)
};

const CharacterSetting* CharacterSettings::GetSetting(int characterId) {
    return FindEntry(Settings<CharacterSettingList>("CharacterSettings").charaSettings, &CharacterSetting::characterId,
                     characterId);
}

struct ProductionTitleColorSetting {
    int32_t decoId = 0;
    Color textColor;
    FIELDS(ProductionTitleColorSetting, decoId, textColor)
};

struct ProductionTitleColorList {
    std::vector<ProductionTitleColorSetting> colorSettingList;
    FIELDS(ProductionTitleColorList, colorSettingList)
};

const Color* ProductionTitleColorSettings::GetTextColor(int decoId) {
    // The reference matters: with a copied entry the address returned would dangle.
    for (const auto& entry : Settings<ProductionTitleColorList>("ProductionTitleColorSettings").colorSettingList)
        if (entry.decoId == decoId) return &entry.textColor;
    return nullptr;
}

struct CameraSettingRecord {
    Vec2 defaultGridPos;
    // With these defaults a record that sets neither field gives scale 1 at every level.
    int newcomerLevel = 0;
    float newcomerView = 1;
    FIELDS(CameraSettingRecord, defaultGridPos, newcomerLevel, newcomerView)
};

Vec2 CameraSetting::GetDefaultCameraPos() { return Settings<CameraSettingRecord>("CameraSetting").defaultGridPos; }

float CameraSetting::GetFirstViewScale(int level) {
    const auto& setting = Settings<CameraSettingRecord>("CameraSetting");
    // The limit is inclusive: with newcomerLevel 5 and newcomerView 0.8, level 5 gets 0.8 and
    // level 6 gets 1.
    return level <= setting.newcomerLevel ? setting.newcomerView : 1;
}

}  // namespace Olvo
