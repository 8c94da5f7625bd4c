#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "base/Routine.h"
#include "client/assets/AssetBundleName.h"
#include "engine/assets/ArchiveCache.h"
#include "rules/records/Asset.h"

namespace Olvo {

class AssetBundleDownloadHandler;
struct ArchiveManifest;

// Brings the device's archives up to date with the server's list: all of them, or nothing changes.
class AssetBundleListDownloader {
public:
    using Paths = std::map<AssetBundleName, std::string>;
    using OnLoaded = std::function<bool(const Paths&)>;  // false: one can't be opened

    AssetBundleListDownloader(AssetBundleDownloadHandler& handler, OnLoaded onLoaded)
        : handler(handler), onLoaded(std::move(onLoaded)) {}

    Routine Download(List<Rec<UserData::Asset>> assetList, int assetBundleVersion);
    bool IsSuccess() const { return finished && !isCancelled && !isError; }

private:
    struct AssetBundleData {
        AssetBundleName name;
        CachedArchive cachedAb;
        Rec<UserData::Asset> asset;
        std::string path;  // where it lies on the device already
    };

    void Sort(const List<Rec<UserData::Asset>>& assetList);
    Routine LoadManifest(Rec<ArchiveManifest>& manifest);
    Routine Select(const ArchiveManifest& manifest);
    int CountBytes() const;

    AssetBundleDownloadHandler& handler;
    OnLoaded onLoaded;
    Rec<UserData::Asset> manifestAsset;
    std::map<std::string, Rec<UserData::Asset>> byName;
    std::vector<AssetBundleData> selected;
    bool finished = false;
    bool isCancelled = false;
    bool isError = false;
};

}  // namespace Olvo
