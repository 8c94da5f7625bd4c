#include "client/app/PlayOptions.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>
#include <fstream>
#include <sstream>

namespace Olvo {

namespace fs = std::filesystem;

const char* const PlayOptions::USAGE = R"(./play [flags]
  --data DIR                 where the accounts and the save live (default: the user's data folder)
  --start new|grown|crowded  a new save skips the tutorial: the farm after it, at level 12, or with 5,000 decorations
  --start tutorial           a drive plays it too
  --start station            the grown farm with a station to repair, and the means for three trains
  --lang ja|en|zh-tw         first language
  --server ADDRESS           another game server
  --server-only              starts only the local one, at port 8010, for games that share it
  --port N                   of the local server (default: a free one); the notice site is N + 1
  --drive FILE               plays a written session without a display, as fast as the machine allows
  --size 1280x720            of the window, or of what a drive sees
  --log                      tells on the terminal what happens
  --scene NAME               begins with another scene
  --content DIR              reads templates, scenes and settings from there instead of the archives
)";

static fs::path DefaultData() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data && *data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share") / "olvo";
}

static bool IsOneOf(const std::string& value, std::initializer_list<const char*> allowed) {
    for (const char* one : allowed)
        if (value == one) return true;
    return false;
}

static bool ReadSize(const std::string& text, int& width, int& height) {
    const char* end = text.data() + text.size();
    const auto [cross, noWidth] = std::from_chars(text.data(), end, width);
    if (noWidth != std::errc() || cross == end || *cross != 'x') return false;
    const auto [last, noHeight] = std::from_chars(cross + 1, end, height);
    return noHeight == std::errc() && last == end && std::min(width, height) >= 240 && std::max(width, height) <= 8192;
}

static std::vector<std::string> FlagsOfDrive(const std::string& path) {
    std::ifstream file(path);
    std::string line, word;
    std::getline(file, line);
    std::vector<std::string> flags;
    if (!line.starts_with("# --")) return flags;
    std::istringstream words(line.substr(2));
    while (words >> word) flags.push_back(word);
    return flags;
}

bool PlayOptions::Read(int count, char** words, std::string& trouble) {
    std::error_code failure;
    packed = fs::read_symlink("/proc/self/exe", failure).parent_path() / "packed";
    data = DefaultData();
    const fs::path usual = data;
    const std::vector<std::string> given(words + 1, words + count);
    // A drive names the flags that it needs in its first line; those of the command line win.
    const auto named = std::find(given.begin(), given.end(), "--drive");
    if (named == given.end()) start = "tutorial";
    if (named != given.end() && named + 1 != given.end() && !ReadFlags(FlagsOfDrive(named[1]), trouble)) return false;
    if (!ReadFlags(given, trouble)) return false;
    if (!drive.empty() && data == usual) {  // each drive begins anew
        std::string fresh = fs::temp_directory_path() / "olvo-drive-XXXXXX";
        isFresh = mkdtemp(fresh.data()) != nullptr;
        data = fresh;
    }
    return true;
}

bool PlayOptions::ReadFlags(const std::vector<std::string>& words, std::string& trouble) {
    std::error_code failure;  // the current folder may be gone
    for (size_t i = 0; i < words.size(); i++) {
        const std::string& flag = words[i];
        if (flag == "--server-only" || flag == "--log") {
            (flag == "--log" ? log : serverOnly) = true;
            continue;
        }
        if (flag == "--help") return false;
        const std::string value = i + 1 < words.size() ? words[++i] : "";
        bool isRight = true;
        if (flag == "--data") data = fs::current_path(failure) / value;
        else if (flag == "--start")
            start = value, isRight = IsOneOf(value, {"tutorial", "new", "grown", "crowded", "station"});
        else if (flag == "--lang") language = value, isRight = IsOneOf(value, {"ja", "en", "zh-tw"});
        else if (flag == "--server")
            server = value, isRight = value.starts_with("http://") || value.starts_with("https://");
        else if (flag == "--port") {
            const auto [end, bad] = std::from_chars(value.data(), value.data() + value.size(), port);
            isRight = bad == std::errc() && *end == 0 && port > 0 && port < 65535;
        } else if (flag == "--drive") drive = value;
        else if (flag == "--size") isRight = ReadSize(value, width, height);
        else if (flag == "--scene") scene = value;
        else if (flag == "--content") content = value;
        else {
            trouble = "there is no flag " + flag;
            return false;
        }
        if (value.empty()) trouble = flag + " needs a value";
        else if (!isRight) trouble = flag + " can't be " + value;
        if (!trouble.empty()) return false;
    }
    return true;
}

PlayOptions& PlayOptions::Current() {
    static PlayOptions options;
    return options;
}

}  // namespace Olvo
