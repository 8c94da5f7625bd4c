#pragma once

#include "rules/net/ApiResponse.h"

namespace Olvo::ServerResourceVersionChecker {

// What this login has loaded; 0 while it is not known.
inline int MasterJsonVersion = 0;
inline int AssetBundleVersion = 0;

inline void Reset() { MasterJsonVersion = AssetBundleVersion = 0; }

// Does the reply announce newer data?
inline bool IsUpdated(const ApiResponse& response) {
    return (MasterJsonVersion > 0 && MasterJsonVersion < response.masterJsonVersion) ||
           (AssetBundleVersion > 0 && AssetBundleVersion < response.assetBundleVersion);
}

}  // namespace Olvo::ServerResourceVersionChecker
