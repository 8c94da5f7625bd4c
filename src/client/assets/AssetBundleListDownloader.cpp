/*
 * Works out which archives on the server's list are missing from the device, fetches those, and
 * passes the paths of the whole set to onLoaded. Download drives it: Sort files the list by
 * archive name, LoadManifest gets the table with the hashes, Select looks each listed archive up
 * in the cache, and then OnStart and the transfers follow. The steps share manifestAsset, byName
 * and selected, which are not cleared, so one object serves one Download.
 */
#include "client/assets/AssetBundleListDownloader.h"

#include <algorithm>

#include "base/Json.h"
#include "base/Log.h"
#include "client/assets/AssetBundleDownloadHandler.h"
#include "client/assets/AssetBundleDownloader.h"
#include "engine/assets/Archive.h"
#include "engine/assets/ArchiveFormat.h"
#include "rules/net/ServerResourceVersionChecker.h"

namespace Olvo {

constexpr int MANIFEST = 1;

// The kinds of the server's list.
static const std::map<int, AssetBundleName> KINDS = {
    {3, AssetBundleName::DECO}, {4, AssetBundleName::PROFILE_ICON}, {5, AssetBundleName::COSTUME}};

// The result comes back through path, so the caller's string has to live until this routine ends;
// both callers wait for it at once.
static Routine FindCached(CachedArchive archive, std::string& path) {
    const Disk::Job<ArchiveCache::Found> finding = ArchiveCache::Find(archive);
    co_await WaitFor(&finding);
    if (finding.Get().wasDamaged) Log::Warning("damaged in the cache: ", archive.name);
    path = finding.Get().path;
}

void AssetBundleListDownloader::Sort(const List<Rec<UserData::Asset>>& assetList) {
    for (const Rec<UserData::Asset>& asset : assetList) {
        if (asset.IsNull()) continue;
        const auto kind = KINDS.find(asset->kind);
        // Entries of other kinds are dropped; of two with the same kind the later one stays.
        if (asset->kind == MANIFEST) manifestAsset = asset;
        else if (kind != KINDS.end()) byName[FileNameOf(kind->second)] = asset;
    }
}

Routine AssetBundleListDownloader::LoadManifest(Rec<ArchiveManifest>& manifest) {
    CachedArchive archive;
    archive.name = "manifest";
    archive.version = std::to_string(manifestAsset->id);
    archive.crc = manifestAsset->crc;
    std::string path;
    co_await FindCached(archive, path);
    if (path.empty()) {
        AssetBundleDownloader downloader(handler, false);
        co_await downloader.Download(manifestAsset->url, manifestAsset->size, archive);
        path = downloader.Path();
    }
    // No OnError here: the downloader has already told the handler.
    if (path.empty()) co_return;
    Archive* packed = Archive::Load(path, archive.name);
    const Bytes text = packed ? packed->Read("manifest", "AssetBundleManifest").value_or(Bytes()) : Bytes();
    if (packed) packed->Unload();
    std::string why;
    const std::string_view json(reinterpret_cast<const char*>(text.data()), text.size());
    manifest = JsonUtil::ToObject<ArchiveManifest>(json, &why);
    if (!manifest.IsNull()) co_return;
    Log::Warning("the manifest of the archives: ", why);
    // Without this the next attempt could find the same unreadable file in the cache again.
    ArchiveCache::Remove(archive.name);
    handler.OnError("");
}

Routine AssetBundleListDownloader::Select(const ArchiveManifest& manifest) {
    std::string names;
    for (const ArchiveFacts& facts : manifest.archives) names += (names.empty() ? "" : ",") + facts.name;
    Log::Plain("All asset bundles ", names);
    for (const ArchiveFacts& facts : manifest.archives) {
        // "deco.ab" becomes "deco"; a name without the ending stays whole, as rfind gives npos.
        const std::string base = facts.name.substr(0, facts.name.rfind(".ab"));
        const auto listed = byName.find(base);
        if (listed == byName.end()) {
            Log::Plain("No need to download file: ", facts.name);
            continue;
        }
        const Rec<UserData::Asset>& asset = listed->second;
        // The lookup with at can't throw, since Sort lets only kinds from KINDS into byName.
        AssetBundleData data{KINDS.at(asset->kind), {base, facts.hash, facts.hash, asset->crc}, asset, {}};
        co_await FindCached(data.cachedAb, data.path);
        Log::Plain("ab:", base, " cached: ", data.path.empty() ? "False" : "True");
        if (data.path.empty()) {
            // No usable copy of the wanted version was found, so what the cache holds under this
            // name goes before the fetch.
            const Disk::Job<bool> removing = ArchiveCache::Remove(base);
            co_await WaitFor(&removing);
            Log::Plain("Remove cache: ", base, ", succeeded: ", removing.Get() ? "True" : "False");
        }
        selected.push_back(std::move(data));
    }
}

int AssetBundleListDownloader::CountBytes() const {
    int64_t total = 0;
    for (const AssetBundleData& data : selected)
        if (data.path.empty()) total += std::max(data.asset->size, 0);
    // Summed in 64 bits and then capped: two files of 1,500,000,000 bytes make 3,000,000,000,
    // which is reported as 2147483647.
    return int(std::min<int64_t>(total, INT32_MAX));
}

Routine AssetBundleListDownloader::Download(List<Rec<UserData::Asset>> assetList, int assetBundleVersion) {
    Sort(assetList);
    if (manifestAsset.IsNull()) {
        isError = true;
        handler.OnError("Manifest data is not found.");
        co_return;
    }
    Rec<ArchiveManifest> manifest;
    co_await LoadManifest(manifest);
    if (manifest.IsNull()) {
        isError = true;
        co_return;
    }
    co_await Select(*manifest);

    const int total = CountBytes();
    co_await handler.OnStart(total);
    isCancelled = handler.IsCancelled();
    if (isCancelled) co_return;

    Paths paths;
    for (AssetBundleData& data : selected) {
        if (total == 0 && handler.OnStartOne()) co_await NextFrame();
        if (data.path.empty()) {
            AssetBundleDownloader downloader(handler, true);
            co_await downloader.Download(data.asset->url, data.asset->size, data.cachedAb);
            data.path = downloader.Path();
        }
        if (data.path.empty()) {
            // Leaving here skips onLoaded, so the archives in use stay as they were, even if
            // earlier files of the list did arrive.
            isError = true;
            co_return;
        }
        paths[data.name] = data.path;
    }
    if (!onLoaded(paths)) {
        isError = true;
        handler.OnError("");
        co_return;
    }
    // Set last, so a failed load leaves the old version number standing.
    ServerResourceVersionChecker::AssetBundleVersion = assetBundleVersion;
    finished = true;
}

}  // namespace Olvo
