/*
 * Loads and unloads the packed archives, decides whether downloaded ones may be used, and turns
 * ids into template names. CreateDownloader gives the downloader LoadDownloaded as its last step,
 * which takes the new archives as a set or throws them all out again. The prefab getters look for
 * a template by name; several of them derive one from a picture and a component tag when there is
 * none, so what they find depends on the archives loaded at that moment.
 */
#include "client/assets/AssetBundleManager.h"

#include <algorithm>
#include <iterator>

#include "base/Format.h"
#include "base/Log.h"
#include "client/assets/AssetBundleListDownloader.h"
#include "client/assets/SettingsAssets.h"
#include "client/assets/SpriteManager.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/Outside.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

using Master::MasterDataManager;

constexpr AssetBundleName ALL[] = {AssetBundleName::INTERNAL, AssetBundleName::DECO, AssetBundleName::PROFILE_ICON,
                                   AssetBundleName::COSTUME};

static Fills fillLocalArchives(Outside::UseLocalArchives, [](bool on) { AssetBundleManager::useLocalFile = on; });

// Created on first use and never deleted, so it can be read while other statics are being set up
// or torn down.
static std::string& LocalFolder() {
    static auto* folder = new std::string("packed");
    return *folder;
}

// --- Archives ------------------------------------------------------------------------------

void AssetBundleManager::SetLocalFolder(std::string folder) { LocalFolder() = std::move(folder); }

bool AssetBundleManager::LoadLocalAssetBundle(AssetBundleName name) {
    Log::Plain("Load local ab: ", FileNameOf(name));
    // For DECO and the default folder this opens packed/deco.ab; a null Archive turns into false.
    return Archive::Load(TextOf(LocalFolder(), "/", FileNameOf(name), ".ab"), FileNameOf(name));
}

void AssetBundleManager::InitInTitleScene() {
    for (AssetBundleName name : ALL) {
        Archive* loaded = Archive::Find(FileNameOf(name));
        if (loaded && name == AssetBundleName::INTERNAL) continue;  // it cannot have changed
        // Downloaded archives go even when nothing replaces them. Without useLocalFile they aren't
        // loaded again here, so IsDownloaded is false until a download brings them back.
        if (loaded) loaded->Unload();
        if (name == AssetBundleName::INTERNAL || useLocalFile) LoadLocalAssetBundle(name);
    }
}

bool AssetBundleManager::IsDownloaded() {
    for (AssetBundleName name : ALL)
        if (!Archive::Find(FileNameOf(name))) return false;
    return true;
}

// The newest archive wins, and a template wins over a component of its name: whatever ships and uses the one that lost
// might no longer fit. So a download may only add.
static bool OnlyAdds(const Archive& downloaded) {
    const Archive* shipped = Archive::Find(FileNameOf(AssetBundleName::INTERNAL));
    for (const std::string_view folder : {"templates", "scenes", "settings", "animations", "tables"})
        for (const std::string& name : downloaded.List(folder)) {
            // A component's name counts as taken even if no shipped template bears it: a
            // downloaded template called Effect is refused because Effect is a component class.
            const bool hidesComponent = folder == "templates" && FindClass(name);
            if (!hidesComponent && !(shipped && shipped->Has(folder, name))) continue;
            Log::Warning("the archive ", downloaded.Name(), " is refused: it would replace ", folder, "/", name);
            return false;
        }
    return true;
}

// A fault in a template that ships is a bug; one from outside must not get as far as its first copy.
static bool AreSound(const std::vector<std::string>& templates) {
    for (const std::string& name : templates) {
        const Template* source = Template::Find(name);
        // A template that can't be found is refused like one with faults; the log then gives its
        // name instead of the first fault.
        if (source && source->Check().empty()) continue;
        Log::Warning("a downloaded template is refused: ", source ? source->Check().front() : name);
        return false;
    }
    return true;
}

static bool LoadDownloaded(const AssetBundleListDownloader::Paths& paths) {
    std::vector<std::string> templates;
    bool areLoaded = true;
    for (const auto& [name, path] : paths) {
        const Archive* loaded = Archive::Load(path, FileNameOf(name));
        // The loop goes on after a refusal; a refused archive stays loaded until the clean-up
        // below, but its templates aren't collected.
        if (!loaded || !OnlyAdds(*loaded)) areLoaded = false;
        else std::ranges::copy(loaded->List("templates"), std::back_inserter(templates));
    }
    // Names read or derived before the download are dropped, so that the check sees what the new
    // archives hold.
    std::ranges::for_each(templates, Template::Forget);
    if (areLoaded && AreSound(templates)) return true;
    // One failure costs the whole set: archives that passed are unloaded too, and their templates
    // forgotten again because the check may just have looked them up.
    for (const auto& [name, path] : paths)
        if (Archive* loaded = Archive::Find(FileNameOf(name))) loaded->Unload();
    std::ranges::for_each(templates, Template::Forget);
    return false;
}

std::unique_ptr<AssetBundleListDownloader> AssetBundleManager::CreateDownloader(AssetBundleDownloadHandler& handler) {
    return std::make_unique<AssetBundleListDownloader>(handler, LoadDownloaded);
}

// --- Templates -----------------------------------------------------------------------------

// A thing has a template of its own, or one that is made from its kind's.
static const Template* FindOrDerive(const std::string& name, const std::string& common, const std::string& picture) {
    // A template of its own comes first; with none, the picture decides, and without that the
    // answer is null.
    if (Template::Exists(name)) return Template::Find(name);
    if (!Sprites::Find(picture)) return nullptr;
    return Template::Define(name, common);
}

// Some have no tail.
static std::string LookOf(const std::string& look, std::string_view atlas = "Characters") {
    // For chara_00007 this gives look="chara_00007" and tail="chara_00007_tail", or an empty tail
    // when the atlas has no such sprite.
    const std::string tail = look + "_tail";
    return Format("look=\"{0}\" tail=\"{1}\"", look, Sprites::Has(atlas, tail) ? tail : "");
}

const Template* AssetBundleManager::GetInternalPrefab(const std::string& name) { return Template::Find(name); }
const Template* AssetBundleManager::GetExpansionPrefab() { return Template::Find("expansion_prefab"); }

const Template* AssetBundleManager::GetExpansionAnimPrefab(int expansionType, int backgroundType) {
    // expansionType is used as the number of a character as well: type 3 on background 1 takes the
    // picture expansion_home_3_1 and the look chara_00003.
    const std::string land = Format("expansion_home_{0}_{1}", expansionType, backgroundType);
    return FindOrDerive(
        Format("expansion_anim_prefab_{0}_{1}", expansionType, backgroundType),
        Format("<ExpansionAnimation background=\"{0}\" {1}/>", land, LookOf(Format("chara_{0:D5}", expansionType))),
        land);
}

static std::string KindOf(const Master::Deco& deco) {
    // Tested before facilityType, so the deco named in the setting gets this kind whatever its row
    // says.
    if (deco.id == MasterDataManager::Setting.GetIntValue("purlin_deco_id")) return "PurlinDecoration";
    if (deco.facilityType == 1) return "Field";
    if (deco.facilityType != 0) return Format("FacilityDecoration cells=\"{0}\"", deco.size);
    return deco.linkChara.empty() ? "StillDecoration" : "SeatDecoration";
}

const Template* AssetBundleManager::GetDecoPrefab(int decoId) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    if (!deco) return nullptr;
    const std::string picture = Format("deco_{0}", decoId);
    // The foot value drops by 30 for each step of size: size 2 gives -60.
    return FindOrDerive(Format("deco_prefab_{0}", decoId),
                        Format("<{0} picture=\"{1}\" foot=\"{2}\"/>", KindOf(*deco), picture, -30 * deco->size),
                        picture);
}

const Template* AssetBundleManager::GetPurlinPrefab(int purlinId) {
    const std::string name = Format("purlin_prefab_{0}", purlinId);
    return Template::Exists(name) ? Template::Find(name) : Template::Find("purlin_prefab_0");
}

const Template* AssetBundleManager::GetCharacterPrefab(int characterId) {
    const std::string look = Format("chara_{0:D5}", characterId);
    return FindOrDerive(Format("chara_prefab_{0:D5}", characterId), Format("<CharacterFigure {0}/>", LookOf(look)),
                        look + "_body");
}

const Template* AssetBundleManager::GetCharacterCloseUpPrefab(int characterId) {
    const std::string look = Format("large_chara_{0:D5}", characterId);
    // The tail is looked up in the close-up atlas here, not in the default Characters one.
    return FindOrDerive(look + "_prefab", Format("<CostumeFigure {0}/>", LookOf(look, "CharacterCloseUp")),
                        look + "_body");
}

// The costume that a character comes with is drawn as the character itself.
const Template* AssetBundleManager::GetCostumePrefab(int costumeId) {
    const Master::Costume* costume = MasterDataManager::Costume.FindById(costumeId);
    if (!costume) return nullptr;
    // With charaId 7 and costumeId 12, group 1 draws chara_00007 and other groups costume_12; the
    // template is called costume_prefab_12 in both cases.
    const std::string look =
        costume->groupId == 1 ? Format("chara_{0:D5}", costume->charaId) : Format("costume_{0}", costumeId);
    return FindOrDerive(Format("costume_prefab_{0}", costumeId), Format("<CostumeFigure {0}/>", LookOf(look)),
                        look + "_body");
}

const Template* AssetBundleManager::GetTitleBackgroundPrefab(int titleId) {
    return Template::Find(Format("title_background_prefab_{0}", titleId));
}

const CharacterSetting* AssetBundleManager::GetCharacterSetting(int characterId) {
    return CharacterSettings::GetSetting(characterId);
}

std::string AssetBundleManager::GetUserHelpSpriteAtlas(int groupId) {
    return Format("UserHelp{0}Atlas_{1}", groupId, SpriteManager::GetLangName());
}

}  // namespace Olvo
