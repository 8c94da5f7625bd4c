/*
 * Gives the text that names the build: the packed one if present, else the package type and app
 * version.
 */
#include "client/assets/PackageConfig.h"

#include "base/TextOf.h"
#include "engine/assets/Archive.h"
#include "rules/net/ApiConstants.h"

namespace Olvo {

std::string PackageConfig::GetBuildVersionText() {
    if (const auto packed = Assets::ReadText("texts", BuildVersionAssetName)) return *packed;
    return TextOf(NamesOf(Current)[int(Current)].name, "-", ApiConstants::APP_VERSION);
}

}  // namespace Olvo
