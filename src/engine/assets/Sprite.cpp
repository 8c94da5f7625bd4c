/*
 * Looks sprites up by atlas and name, or by name alone. `Keep` hands out the one lasting object
 * for a key, at first without a page. The finders pass over sprites without a page, so a known
 * sprite counts as missing while it is unloaded. All share one set of tables, which also remembers
 * what has been warned about.
 */
#include "engine/assets/Sprite.h"

#include <unordered_set>

#include "base/Log.h"
#include "engine/assets/SpriteStore.h"
#include "engine/scene/TemplateField.h"

namespace Olvo {

// Together with `equal_to<>` this lets `byName` be searched by a string_view without building a
// string.
struct NameHash : std::hash<std::string_view> {
    using is_transparent = void;
};

struct SpriteTables {
    std::unordered_map<std::string, Sprite*> byKey;  // "atlas/name"
    std::unordered_map<std::string, Sprite*, NameHash, std::equal_to<>> byName;
    std::unordered_set<std::string> missing;  // told already; forgotten when an archive is loaded
};

static SpriteTables& Tables() {
    // Never freed, so sprite pointers hold until the process ends.
    static auto* tables = new SpriteTables();
    return *tables;
}

Sprite& SpriteStore::Keep(std::string_view atlas, std::string_view name) {
    std::string key(atlas);
    key.append("/").append(name);
    // A name missed before may exist now, so a later miss is told afresh.
    Tables().missing.clear();
    Sprite*& sprite = Tables().byKey[key];
    if (!sprite) {
        sprite = new Sprite();
        sprite->atlas = atlas;
        sprite->name = name;
        // The first atlas to bring a name keeps it here; later ones are reached through `byKey`.
        Tables().byName.try_emplace(sprite->name, sprite);
    }
    return *sprite;
}

static const Sprite* Look(std::string_view atlas, std::string_view name) {
    std::string key(atlas);
    key.append("/").append(name);
    auto found = Tables().byKey.find(key);
    return found != Tables().byKey.end() && found->second->IsLoaded() ? found->second : nullptr;
}

const Sprite* Sprites::Find(std::string_view name) {
    auto found = Tables().byName.find(name);
    if (found != Tables().byName.end()) {
        if (found->second->IsLoaded()) return found->second;
        // If "coin" came first from atlas A, which is unloaded, the loaded one of atlas B is found
        // here. This walks all sprites, and when several match, which one comes first is not
        // fixed.
        for (auto& [key, sprite] : Tables().byKey)  // the name may stand in another atlas too
            if (sprite->name == name && sprite->IsLoaded()) return sprite;
    }
    // The insertion succeeds only the first time, so a name asked for in every frame warns once.
    if (Tables().missing.emplace(name).second) Log::Warning("Sprite [", name, "] is not found");
    return nullptr;
}

const Sprite* Sprites::Find(std::string_view atlas, std::string_view name) {
    const Sprite* found = Look(atlas, name);
    if (!found && Tables().missing.insert(TextOf(atlas, "/", name)).second)
        Log::Warning("Sprite [", name, "] is not found in ", atlas);
    return found;
}

bool Sprites::Has(std::string_view atlas, std::string_view name) { return Look(atlas, name); }

// "name" or "Atlas/name". A picture that is missing leaves a gap, it does not spoil the template.
bool ReadField(std::string_view text, const Sprite*& value) {
    // Only the first slash divides: "ui/icons/coin" is "icons/coin" in atlas "ui". An empty text
    // clears the value without a warning.
    const size_t slash = text.find('/');
    if (text.empty()) value = nullptr;
    else if (slash == std::string_view::npos) value = Sprites::Find(text);
    else value = Sprites::Find(text.substr(0, slash), text.substr(slash + 1));
    return true;
}

}  // namespace Olvo
