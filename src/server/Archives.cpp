#include "server/Archives.h"

#include "base/Files.h"
#include "base/HashUtil.h"
#include "base/Log.h"

namespace Olvo::Server {

static constexpr int MANIFEST = 1;
static constexpr struct {
    int kind;
    const char* name;
} KNOWN[] = {{MANIFEST, "manifest.ab"}, {3, "deco.ab"}, {4, "profile_icon.ab"}, {5, "costume.ab"}};

Archives::Archives(std::string folder) : folder(std::move(folder)) {
    std::string all;
    for (const auto& [kind, name] : KNOWN) {
        const std::optional<std::string> file = Files::Read(this->folder + "/" + name);
        if (!file) continue;
        entries.push_back({kind, name, int32_t(file->size()), HashUtil::CreateCRC32(*file)});
        all += HashUtil::CreateSHA256(*file);
    }
    digest = HashUtil::CreateSHA256(all);
    if (entries.empty()) Log::Warning("No archives in ", this->folder, ": the game has to bring its own");
}

List<Rec<UserData::Asset>> Archives::GetList(const std::string& server) const {
    auto list = List<Rec<UserData::Asset>>::Empty();
    for (const Entry& entry : entries)
        list.push_back(Rec<UserData::Asset>::New(UserData::Asset{uint32_t(version), entry.kind, entry.size,
                                                                 TextOf(server, "/archives/", version, "/", entry.name),
                                                                 entry.crc}));
    return list;
}

std::string Archives::FindFile(const std::string& name) const {
    for (const Entry& entry : entries)
        if (entry.name == name) return folder + "/" + name;
    return {};
}

}  // namespace Olvo::Server
