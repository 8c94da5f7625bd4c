#include "rules/master/MasterFiles.h"

#include <cstdio>
#include <memory>

namespace Olvo {

static std::optional<std::string> ReadFile(const std::string& path) {
    const std::unique_ptr<FILE, int (*)(FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file || std::fseek(file.get(), 0, SEEK_END) != 0) return std::nullopt;
    const long size = std::ftell(file.get());
    if (size < 0) return std::nullopt;
    std::rewind(file.get());
    std::string text(size_t(size), '\0');
    if (std::fread(text.data(), 1, text.size(), file.get()) != text.size()) return std::nullopt;
    return text;
}

static MasterFiles::Source& CurrentSource() {
    static MasterFiles::Source source;
    return source;
}

void MasterFiles::SetFolder(std::string folder) {
    SetSource([folder](const std::string& name) { return ReadFile(folder + "/tables/" + name + ".json"); });
}

void MasterFiles::SetSource(Source source) { CurrentSource() = std::move(source); }

std::optional<std::string> MasterFiles::Load(const std::string& name) {
    return CurrentSource() ? CurrentSource()(name) : std::nullopt;
}

}  // namespace Olvo
