#include "client/app/LocalServer.h"

#include <csignal>
#include <cstdio>
#include <vector>

#include <fcntl.h>
#include <poll.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include "base/Log.h"
#include "base/Url.h"
#include "client/app/PlayOptions.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr int PATIENCE = 30'000;  // milliseconds: a new save may have to be made first

// One line of what the server says, or what there was until then.
static std::string ReadLine(int from) {
    std::string line;
    pollfd wait{from, POLLIN, 0};
    char letter = 0;
    while (poll(&wait, 1, PATIENCE) > 0 && read(from, &letter, 1) == 1 && letter != '\n') line += letter;
    return line;
}

bool LocalServer::Start(const PlayOptions& options) {
    const std::string program = options.packed.parent_path() / "olvo-server";
    if (access(program.c_str(), X_OK) != 0) {
        Log::Warning("there is no local server: ", program);
        return false;
    }
    std::vector<std::string> words = {
        program,        "--data",      options.data / "server",
        "--start",      options.start, "--packed",
        options.packed, "--port",      std::to_string(port ? port : options.drive.empty() ? options.port : 0)};
    if (!options.drive.empty()) words.push_back("--test");
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);

    int ends[2];
    if (pipe2(ends, O_CLOEXEC) != 0) return false;
    const pid_t parent = getpid();
    process = fork();
    if (process == 0) {
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        if (getppid() != parent) _exit(1);
        dup2(ends[1], STDOUT_FILENO);
        execv(program.c_str(), arguments.data());
        _exit(127);
    }
    close(ends[1]);
    const std::string answer = process > 0 ? ReadLine(ends[0]) : "";
    close(ends[0]);
    if (std::sscanf(answer.c_str(), "ready %d %d", &port, &sitePort) == 2) return true;
    Log::Warning("the local server did not start",
                 options.drive.empty() ? TextOf("; is port ", options.port, " taken?") : "");
    Stop();
    return false;
}

void LocalServer::Stop() {
    if (process <= 0) return;
    kill(process, SIGTERM);
    waitpid(process, nullptr, 0);
    process = -1;
}

void UseServer(const std::string& address, int sitePort) {
    const auto url = Url::Parse(address);
    if (!url) return;
    const std::string host = TextOf(url->scheme, "://", url->host, ":");
    UrlListManager::SetCurrent(
        {TextOf(host, url->port), TextOf(host, sitePort ? sitePort : url->port + 1, "/assets/kelo-static-site")});
}

}  // namespace Olvo
