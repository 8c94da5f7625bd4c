/*
 * Keeps a small text in two files and repairs one from the other. Read checks both, so that each
 * damaged one is set aside, and prefers the first.
 */
#include "base/TwinFile.h"

#include "base/Log.h"

namespace Olvo::TwinFile {

static Files::Path TwinOf(const Files::Path& path) { return path.string() + ".copy"; }

static Content ReadOne(const Files::Path& path, const std::function<bool(const std::string&)>& isSound) {
    if (!Files::Exists(path)) return {};
    std::optional<std::string> text = Files::Read(path);
    if (text && isSound(*text)) return {std::move(text)};
    Log::Warning(path.string(), " is damaged; it is kept as ", Files::SetAside(path).value_or(path).string());
    return {std::nullopt, Harm::LOST};
}

Content Read(const Files::Path& path, const std::function<bool(const std::string&)>& isSound) {
    const Content first = ReadOne(path, isSound);
    const Content twin = ReadOne(TwinOf(path), isSound);
    if (first.text) {  // it is written first, so it is never the older one
        // Renewing the twin is not reported as harm, as the first file was sound.
        if (twin.text != first.text) Files::Write(TwinOf(path), *first.text);
        return first;
    }
    // LOST when either file was damaged, NONE when neither exists.
    if (!twin.text) return first.harm == Harm::LOST ? first : twin;
    Files::Write(path, *twin.text);
    return {twin.text, Harm::MENDED};
}

bool Write(const Files::Path& path, std::string_view text) {
    // If the first write fails, the twin is left alone and keeps its earlier text.
    return Files::Write(path, text) && Files::Write(TwinOf(path), text);
}

}  // namespace Olvo::TwinFile
