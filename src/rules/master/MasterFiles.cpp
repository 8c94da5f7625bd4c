/*
 * Loads table documents through a replaceable source, which SetFolder sets to read files from a
 * folder.
 */
#include "rules/master/MasterFiles.h"

#include "base/Files.h"

namespace Olvo {

// A local static is built on first use, so the source can be set even during static
// initialization.
static MasterFiles::Source& CurrentSource() {
    static MasterFiles::Source source;
    return source;
}

void MasterFiles::SetFolder(std::string folder) {
    SetSource([folder](const std::string& name) { return Files::Read(folder + "/tables/" + name + ".json"); });
}

void MasterFiles::SetSource(Source source) { CurrentSource() = std::move(source); }

std::optional<std::string> MasterFiles::Load(const std::string& name) {
    // Calling an empty std::function would throw, so without a source each document counts as
    // absent.
    return CurrentSource() ? CurrentSource()(name) : std::nullopt;
}

}  // namespace Olvo
