#pragma once

#include <string>

#include "base/Format.h"

namespace Olvo::CharacterUtil {

// "walk_{0}" to the left is "walk_l"; "watering" has one side only.
inline std::string GetAnimationName(const std::string& name, bool isLeft) {
    return name == "watering" ? name : Format(name, isLeft ? "l" : "r");
}

}  // namespace Olvo::CharacterUtil
