/*
 * Fetches one file and hands its body to the archive cache, without blocking a frame. Download
 * polls the transfer once a frame, then waits for the disk job; at the end either path is set or
 * the handler has had one OnError call.
 */
#include "client/assets/AssetBundleDownloader.h"

#include "base/Clock.h"
#include "base/Http.h"
#include "base/Log.h"
#include "client/assets/AssetBundleDownloadHandler.h"
#include "rules/net/ApiConstants.h"

namespace Olvo {

constexpr size_t LARGEST = 256u << 20;

// With neither mark in the url, find_first_of gives npos and substr returns it whole.
static std::string WithoutQuery(const std::string& url) { return url.substr(0, url.find_first_of("?#")); }

Routine AssetBundleDownloader::Download(std::string url, int size, CachedArchive archive) {
    const double start = Clock::RealTime();
    Http::Request request;
    request.url = url;
    request.timeOut = 2 * ApiConstants::TIME_OUT_SEC;
    request.maxSize = LARGEST;
    const std::shared_ptr<Http::Transfer> transfer = Http::Send(request);
    uint64_t reported = 0;
    while (!transfer->IsDone()) {
        // Progress is a fraction, so this is an estimate from the listed size: 0.25 of 1000 gives
        // 250. The closing call below reports the real length.
        const uint64_t bytes = uint64_t(double(transfer->Progress()) * size);
        if (handleBytesProgress && bytes != reported) handler.OnProgress(bytes, false);
        reported = bytes;
        co_await NextFrame();
    }
    Log::Plain("GetAssetBundle ", WithoutQuery(url), ", time: ", Clock::RealTime() - start, "s");
    if (transfer->Status() != 200) {
        const std::string error =
            transfer->IsNetworkError() ? transfer->Error() : TextOf("HTTP status ", transfer->Status());
        Log::Warning(error);
        handler.OnError(error);
        co_return;
    }
    if (handleBytesProgress) handler.OnProgress(transfer->Body().size(), true);
    const Disk::Job<ArchiveCache::Kept> keeping = ArchiveCache::Keep(archive, transfer->TakeBody());
    co_await WaitFor(&keeping);
    path = keeping.Get().path;
    if (!path.empty()) co_return;
    Log::Warning(WithoutQuery(url), " is not what the server announced, or the device has no room for it");
    handler.OnError(keeping.Get().lacksRoom ? AssetBundleDownloadHandler::NO_ROOM : "");
}

}  // namespace Olvo
