#pragma once

#include <string>

#include "base/Fields.h"

namespace Olvo {

enum class PackageType { RELEASE, TEST, DEVELOP };
ENUM_NAMES(PackageType, RELEASE, TEST, DEVELOP)

namespace PackageConfig {

constexpr PackageType Current = PackageType::RELEASE;
constexpr const char* BuildVersionAssetName = "BuildVersion";  // content/texts/BuildVersion.txt, when a build has one

std::string GetBuildVersionText();

}  // namespace PackageConfig
}  // namespace Olvo
