#pragma once

#include "base/Fields.h"

namespace Olvo {

// The packed archives. Each lies in a file of its name in lower case: "profile_icon.ab".
enum class AssetBundleName {
    INTERNAL = 0,  // ships with the game; the others are downloaded
    DECO = 1,
    PROFILE_ICON = 2,
    COSTUME = 3,
};
ENUM_NAMES(AssetBundleName, INTERNAL, DECO, PROFILE_ICON, COSTUME)

constexpr const char* FileNameOf(AssetBundleName name) {
    constexpr const char* NAMES[] = {"internal", "deco", "profile_icon", "costume"};
    return NAMES[int(name)];
}

}  // namespace Olvo
