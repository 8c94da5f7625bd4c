#pragma once
// The packed archives in use, and the templates whose names are made of an id. What is missing is none, with a warning.

#include <memory>
#include <string>

#include "client/assets/AssetBundleName.h"

namespace Olvo {

class AssetBundleDownloadHandler;
class AssetBundleListDownloader;
class Template;
struct CharacterSetting;

class AssetBundleManager {
public:
    static inline bool useLocalFile = false;  // developer's setting: all archives come with the game

    static void SetLocalFolder(std::string folder);  // where the game's own archives lie
    static bool LoadLocalAssetBundle(AssetBundleName name);

    // Back to what ships with the game.
    static void InitInTitleScene();
    static bool IsDownloaded();  // the other archives are there
    static std::unique_ptr<AssetBundleListDownloader> CreateDownloader(AssetBundleDownloadHandler& handler);

    static const Template* GetInternalPrefab(const std::string& name);
    static const Template* GetExpansionPrefab();
    static const Template* GetExpansionAnimPrefab(int expansionType, int backgroundType);
    static const Template* GetDecoPrefab(int decoId);
    static const Template* GetPurlinPrefab(int purlinId);  // else the one of purlin 0
    static const Template* GetCharacterPrefab(int characterId);
    static const Template* GetCharacterCloseUpPrefab(int characterId);  // drawn more finely; the first five have one
    static const Template* GetCostumePrefab(int costumeId);
    static const Template* GetTitleBackgroundPrefab(int titleId);
    static const CharacterSetting* GetCharacterSetting(int characterId);

    static std::string GetUserHelpSpriteAtlas(int groupId);  // its name, in the display language
};

}  // namespace Olvo
