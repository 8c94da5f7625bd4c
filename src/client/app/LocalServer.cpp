#include "client/app/LocalServer.h"

#include <chrono>
#include <csignal>
#include <cstdio>
#include <sstream>

#include <poll.h>
#include <spawn.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include "base/Log.h"
#include "base/Url.h"
#include "client/app/PlayOptions.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

// In milliseconds.
static constexpr int PATIENCE = 30'000;  // a store may have to be made or mended first
static constexpr int TIME_TO_END = 3000;
static constexpr int TIME_TO_LEAVE = 300;  // the player is waiting
static constexpr int BETWEEN_TRIES = 1000;
static constexpr int FOR_EVER = -1;

// One line of what the server says, or what there was until the patience ended or the bell rang.
static std::string ReadLine(int from, int patience, int bell = -1) {
    std::string line;
    pollfd waits[] = {{from, POLLIN, 0}, {bell, POLLIN, 0}};
    char letter = 0;
    while (poll(waits, 2, patience) > 0 && !waits[1].revents && read(from, &letter, 1) == 1 && letter != '\n')
        line += letter;
    return line;
}

// In a session of its own, where the terminal's Ctrl+C doesn't reach it: it has to outlive the game's last words.
static pid_t Spawn(std::vector<std::string> words, int line, Loopback::Doors doors) {
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    for (const int end : {STDIN_FILENO, STDOUT_FILENO}) posix_spawn_file_actions_adddup2(&files, line, end);
    for (const int door : {doors.api, doors.site}) posix_spawn_file_actions_adddup2(&files, door, door);  // inherited
    posix_spawnattr_t manner;
    posix_spawnattr_init(&manner);
    posix_spawnattr_setflags(&manner, POSIX_SPAWN_SETSID);
    pid_t process = -1;
    if (posix_spawn(&process, arguments[0], &files, &manner, arguments.data(), environ) != 0) process = -1;
    posix_spawnattr_destroy(&manner);
    posix_spawn_file_actions_destroy(&files);
    return process;
}

static Loopback::Doors OpenDoors(const PlayOptions& options) {
    const int wanted = options.serverOnly && !options.port ? PlayOptions::SHARED_PORT : options.port;
    const Loopback::Doors doors = Loopback::Doors::Open(wanted);
    if (doors.IsOpen()) return doors;
    Log::Warning("another program listens at port ", wanted, " or ", wanted + 1);
    return options.serverOnly ? doors : Loopback::Doors::Open(0);
}

LocalServer::LocalServer() : bell(eventfd(0, EFD_CLOEXEC)) {}

LocalServer::~LocalServer() {
    EndWatch();
    End(TIME_TO_LEAVE);
    doors.Close();
    close(bell);
}

bool LocalServer::Start(const PlayOptions& options) {
    EndWatch();
    End(TIME_TO_END);
    if (!doors.IsOpen()) doors = OpenDoors(options);
    if (!doors.IsOpen()) return false;
    command = {options.packed.parent_path() / "olvo-server", "--sockets", TextOf(doors.api, ",", doors.site)};
    command.insert(command.end(), {"--data", options.data / "server", "--packed", options.packed});
    command.insert(command.end(), {"--start", options.start});
    if (!options.drive.empty()) command.push_back("--test");
    if (!options.serverOnly && ApiConstants::CAN_SET_SLEEP) command.push_back("--may-sleep");
    if (!options.serverOnly) command.push_back("--own");
    if (options.isFresh) command.push_back("--scratch");
    if (options.log) command.push_back("--log");
    if (Launch()) {
        watch = std::thread(&LocalServer::Watch, this);
        return true;
    }
    Log::Warning("the local server did not start: ", command[0]);
    Stop();
    return false;
}

void LocalServer::Stop() {
    EndWatch();
    End(TIME_TO_END);
    if (doors.IsOpen()) watch = std::thread(&LocalServer::TurnAway, this, FOR_EVER);
}

void LocalServer::Kill() const {
    if (const pid_t victim = process; victim > 0) kill(victim, SIGKILL);
}

SpareKey LocalServer::GetSpareKey() const {
    const std::lock_guard lock(spareKeyLock);
    return spareKey;
}

bool LocalServer::Launch() {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return false;
    line = ends[0];
    process = Spawn(command, ends[1], doors);
    close(ends[1]);
    std::istringstream told(ReadLine(line, PATIENCE, bell));
    std::string word;
    int toldPort = 0, toldSitePort = 0;
    if (!(told >> word >> toldPort >> toldSitePort) || word != "ready") {
        End(0);
        return false;
    }
    port = toldPort;
    sitePort = toldSitePort;
    const std::lock_guard lock(spareKeyLock);
    spareKey = {};
    told >> spareKey.userId >> spareKey.code;
    return true;
}

// What it has answered is on the disk, so it may be killed when it takes too long over its tidying up.
void LocalServer::End(int patience) {
    if (line < 0) return;
    shutdown(line, SHUT_WR);
    ReadLine(line, patience);
    Kill();
    if (const pid_t ended = process.exchange(-1); ended > 0) waitpid(ended, nullptr, 0);
    close(line);
    line = -1;
}

// --- The watch: a thread that may not use the log -------------------------------------------

void LocalServer::Watch() {
    for (;;) {
        pollfd waits[] = {{bell, POLLIN, 0}, {line, POLLRDHUP, 0}};
        if (poll(waits, 2, FOR_EVER) <= 0) continue;
        if (waits[0].revents) return;
        End(0);
        std::fputs("warning: the local server has ended and is started again\n", stderr);
        while (!Launch())
            if (!TurnAway(BETWEEN_TRIES)) return;
    }
}

bool LocalServer::TurnAway(int milliseconds) const {
    using Time = std::chrono::steady_clock;
    const Time::time_point end = Time::now() + std::chrono::milliseconds(milliseconds);
    while (milliseconds == FOR_EVER || Time::now() < end) {
        pollfd waits[] = {{bell, POLLIN, 0}, {doors.api, POLLIN, 0}, {doors.site, POLLIN, 0}};
        if (poll(waits, 3, milliseconds) <= 0) continue;
        if (waits[0].revents) return false;
        for (const pollfd& door : waits)
            if (door.revents) close(accept4(door.fd, nullptr, nullptr, SOCK_CLOEXEC));
    }
    return true;
}

void LocalServer::EndWatch() {
    if (!watch.joinable()) return;
    eventfd_t rings = 1;
    eventfd_write(bell, rings);
    watch.join();
    eventfd_read(bell, &rings);
}

void UseServer(const std::string& address, int sitePort) {
    const auto url = Url::Parse(address);
    if (!url) return;
    const std::string host = TextOf(url->scheme, "://", url->host, ":");
    UrlListManager::SetOwn(
        {TextOf(host, url->port), TextOf(host, sitePort ? sitePort : url->port + 1, "/assets/kelo-static-site")});
}

}  // namespace Olvo
