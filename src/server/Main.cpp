// The local game server: olvo-server --data DIR

#include <poll.h>
#include <sys/signalfd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "base/Clock.h"
#include "base/CryptoUtil.h"
#include "base/Files.h"
#include "base/Letters.h"
#include "base/Log.h"
#include "server/Game.h"
#include "server/HttpFront.h"

using namespace Olvo;
namespace fs = std::filesystem;

static const char* const USAGE = R"(olvo-server [--data DIR] [--port N] [--start tutorial|new|grown|crowded|station]
            [--packed DIR] [--content DIR] [--test] [--may-sleep] [--scratch] [--sockets API,SITE] [--own]
            [--no-test-store] [--log]
  --data     where the accounts live (default: the user's data folder)
  --port     of the API, 0 for any free one (default 8010); the notice site is one further
  --start    the farm of a new account: before or after the first day, at level 12, or with 5,000 decorations
  --packed   the archives (default: packed, beside the program)
  --content  tables and pages (default: found upwards from the program)
  --test     faults may be ordered at /faults and by ?sleep=
  --may-sleep  only ?sleep= is obeyed: the delay of the developer settings
  --scratch  the accounts will be thrown away: no waiting for the disk, no copies
  --sockets  listening ones from the game that starts it; it then ends when its input does
  --own      of one game alone, which is told a code that opens its farm when its save is lost
  --no-test-store  closes the jewel shop and refuses the receipts of the test store
  --log      tells on the terminal what happens, not only what goes wrong
)";

static std::string DefaultData() {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // An empty XDG_DATA_HOME counts as unset. With HOME=/home/me the folder is
    // /home/me/.local/share/olvo/server; without HOME it begins at the working directory.
    return (data && *data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share") / "olvo/server";
}

static std::string FindContent(const fs::path& program) {
    // For /opt/olvo/bin/olvo-server this looks in /opt/olvo/bin, /opt/olvo, /opt and /. The root
    // is its own parent, which ends the walk. So does an empty path, and the result is then
    // "content" in the working directory.
    for (fs::path folder = program.parent_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "content/tables")) return folder / "content";
        if (folder == folder.parent_path()) return "content";
    }
}

static bool Parse(int count, char** words, Server::Options& options) {
    options.start = Server::Start::TUTORIAL;
    for (int i = 1; i < count; i++) {
        const std::string flag = words[i];
        if (flag == "--no-test-store") {
            options.knowsTestStore = false;
            continue;
        }
        if (flag == "--own") {
            // Drawn anew at each start; main prints it on the ready line, from which the game
            // learns it.
            options.spareCode = Letters::Hex(CryptoUtil::RandomBytes(16));
            continue;
        }
        const std::pair<const char*, bool*> switches[] = {{"--test", &options.test},
                                                          {"--may-sleep", &options.maySleep},
                                                          {"--scratch", &options.scratch},
                                                          {"--log", &options.log}};
        // The flag is a std::string, so the names are compared as text and not as pointers.
        const auto* named = std::ranges::find(switches, flag, &std::pair<const char*, bool*>::first);
        if (named != std::end(switches)) {
            *named->second = true;
            continue;
        }
        // Flags from here on need a value. Without a next word the parse fails, and main prints
        // the usage and ends with 2.
        if (i + 1 == count) return false;
        const std::string value = words[++i];
        // An unknown start name fits no branch and ends at the last else, just as an unknown flag
        // does. Of a flag given twice the later value holds.
        if (flag == "--data") options.data = value;
        else if (flag == "--port") options.port = std::atoi(value.c_str());
        else if (flag == "--sockets") std::sscanf(value.c_str(), "%d,%d", &options.doors.api, &options.doors.site);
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

// Any two neighbouring ports lie below those that the system hands out: a server that starts again finds them free.
static Loopback::Doors OpenDoors(int port) {
    constexpr int FIRST = 12000, COUNT = 20000, TRIES = 500;
    if (port) return Loopback::Doors::Open(port);
    Loopback::Doors doors;
    // The process id picks the first try, so that servers started together seldom ask for the same
    // ports. Process 1234 begins at 12000 + 2468 = 14468 and goes on to 14482. The doubling keeps
    // the first port even, so two pairs are either the same or don't touch. If all tries fail, the
    // doors come back closed and main gives up.
    for (int i = 0; i < TRIES && !doors.IsOpen(); i++)
        doors = Loopback::Doors::Open(FIRST + (getpid() + i * 7) * 2 % COUNT);
    return doors;
}

// Before the first thread.
static int CatchEndSignals() {
    for (const int signal : {SIGPIPE, SIGXFSZ}) std::signal(signal, SIG_IGN);  // the write fails instead
    sigset_t ends;
    sigemptyset(&ends);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) sigaddset(&ends, signal);
    // A signalfd yields only signals that are blocked; unblocked, they would end the process at
    // once. Threads inherit the mask, which is why this has to come before any is started.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    return signalfd(-1, &ends, SFD_CLOEXEC);
}

// A log-out signals the game and its server alike. The server then stays for the game's last work.
static void TidyUntilTheEnd(Server::Game& game, int signals, bool belongsToGame) {
    constexpr int BETWEEN_TIDYINGS = 500, LAST_WORK = 11'000;  // milliseconds; the game takes up to ten seconds
    // poll passes over a negative descriptor, so the input counts only when a game started the
    // server. Timeouts and failed polls lead to another tidying; a signal or the end of the input
    // ends the loop.
    pollfd waits[] = {{signals, POLLIN, 0}, {belongsToGame ? STDIN_FILENO : -1, POLLIN, 0}};
    while (poll(waits, 2, BETWEEN_TIDYINGS) <= 0) game.Tidy();
    // After a signal this waits for the game to close its end, though no longer than LAST_WORK. If
    // the end of the input ended the loop, it is still there to be seen, and this returns at once.
    if (belongsToGame) poll(&waits[1], 1, LAST_WORK);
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
    Log::SetPrintsPlain(options.log);
    // Set before Game makes any file, since the mask doesn't change files that exist.
    umask(077);          // accounts are their owner's alone
    Clock::Simulate(0);  // it knows no date but that of each message
    Files::SetSyncing(!options.scratch);
    const int signals = CatchEndSignals();
    // Only --sockets can have opened these so far, so open doors mean that a game started the
    // server and holds its input.
    const bool belongsToGame = options.doors.IsOpen();
    const Loopback::Doors doors = belongsToGame ? options.doors : OpenDoors(options.port);
    if (!doors.IsOpen()) {
        Log::Warning("Another program listens at the ports ", options.port, " or ", options.port + 1);
        return 1;
    }

    Server::Game game(options);
    Server::HttpFront front(options, game);
    front.Serve(doors);
    // Whoever started it waits for this line.
    std::printf("ready %d %d", Loopback::PortOf(doors.api), Loopback::PortOf(doors.site));
    // With --own the line has two more fields, the resident and the code. The resident is 0 if the
    // store couldn't be opened at the start.
    if (!options.spareCode.empty()) std::printf(" %d %s", game.Resident(), options.spareCode.c_str());
    std::printf("\n");
    // Into a pipe the output is buffered in blocks, and the newline alone wouldn't send it.
    std::fflush(stdout);
    TidyUntilTheEnd(game, signals, belongsToGame);
    // Has to be called by hand, for _Exit runs no destructors. It waits for the message under way
    // and keeps the lock, so none is cut off halfway by the exit.
    game.Close();
    std::_Exit(0);  // idle connections would hold up anything more orderly
}
