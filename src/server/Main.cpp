// The local game server: olvo-server --data DIR

#include <sys/stat.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "server/HttpFront.h"

using namespace Olvo;
namespace fs = std::filesystem;

static const char* const USAGE = R"(olvo-server [--data DIR] [--port N] [--start tutorial|new|grown|crowded|station]
            [--packed DIR] [--content DIR] [--test]
  --data     where the accounts live (default: the user's data folder)
  --port     of the API, 0 for any free one (default 8010); the notice site is one further
  --start    the farm of a new account: before or after the first day, at level 12, or with 5,000 decorations
  --packed   the archives (default: packed, beside the program)
  --content  tables and pages (default: found upwards from the program)
  --test     faults may be ordered at /faults
)";

static std::string DefaultData() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    return (data && *data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share") / "olvo/server";
}

static std::string FindContent(const fs::path& program) {
    for (fs::path folder = program.parent_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "content/tables")) return folder / "content";
        if (folder == folder.parent_path()) return "content";
    }
}

static bool Parse(int count, char** words, Server::Options& options) {
    for (int i = 1; i < count; i++) {
        const std::string flag = words[i];
        if (flag == "--test") {
            options.test = true;
            continue;
        }
        if (i + 1 == count) return false;
        const std::string value = words[++i];
        if (flag == "--data") options.data = value;
        else if (flag == "--port") options.port = std::atoi(value.c_str());
        else if (flag == "--packed") options.packed = value;
        else if (flag == "--content") options.content = value;
        else if (flag == "--start" && value == "tutorial") options.start = Server::Start::TUTORIAL;
        else if (flag == "--start" && value == "new") options.start = Server::Start::NEW;
        else if (flag == "--start" && value == "grown") options.start = Server::Start::GROWN;
        else if (flag == "--start" && value == "crowded") options.start = Server::Start::CROWDED;
        else if (flag == "--start" && value == "station") options.start = Server::Start::STATION;
        else return false;
    }
    return true;
}

int main(int count, char** words) {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error);
    Server::Options options;
    options.data = DefaultData();
    options.content = FindContent(program);
    options.packed = program.parent_path() / "packed";
    if (!Parse(count, words, options)) {
        std::fputs(USAGE, stderr);
        return 2;
    }
    umask(077);  // accounts are their owner's alone
    fs::create_directories(options.data, error);

    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGTERM);
    sigaddset(&ends, SIGINT);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before the first thread

    Server::HttpFront front(options);
    if (!front.Open()) return 1;
    std::thread([&front] { front.Run(); }).detach();
    std::printf("ready %d %d\n", front.Port(), front.SitePort());  // whoever started it waits for this line
    std::fflush(stdout);
    int signal = 0;
    sigwait(&ends, &signal);
    std::_Exit(0);  // idle connections would hold up an orderly end, and nothing is lost at any time
}
