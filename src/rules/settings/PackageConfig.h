/*
 * Joins "RELEASE-" and the application version into the build version text.
 */
#pragma once

#include <string>

#include "rules/net/ApiConstants.h"

namespace Olvo::PackageConfig {

inline std::string GetBuildVersionText() { return std::string("RELEASE-") + ApiConstants::APP_VERSION; }

}  // namespace Olvo::PackageConfig
