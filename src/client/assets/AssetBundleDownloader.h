#pragma once

#include <string>

#include "base/Routine.h"
#include "engine/assets/ArchiveCache.h"

namespace Olvo {

class AssetBundleDownloadHandler;

// Fetches one file and keeps it on the device once its content has been checked.
class AssetBundleDownloader {
public:
    AssetBundleDownloader(AssetBundleDownloadHandler& handler, bool handleBytesProgress)
        : handler(handler), handleBytesProgress(handleBytesProgress) {}

    Routine Download(std::string url, int size, CachedArchive archive);
    const std::string& Path() const { return path; }  // empty: it failed, and the handler was told

private:
    AssetBundleDownloadHandler& handler;
    bool handleBytesProgress;
    std::string path;
};

}  // namespace Olvo
