#pragma once

#include <cstdint>
#include <string>

#include "base/Routine.h"

namespace Olvo {

// The screen's side of a download.
class AssetBundleDownloadHandler {
public:
    static constexpr const char* NO_ROOM = "no room on the disk";  // one of the errors

    virtual ~AssetBundleDownloadHandler() = default;
    virtual void OnError(const std::string& error) = 0;
    virtual Routine OnStart(int totalDownloadBytes) = 0;               // may ask the player
    virtual bool IsCancelled() const = 0;                              // read once, after OnStart
    virtual void OnProgress(uint64_t downloadedBytes, bool done) = 0;  // of one archive
    virtual bool OnStartOne() = 0;  // everything is on the device: true waits a frame before the next archive
};

}  // namespace Olvo
