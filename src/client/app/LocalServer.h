#pragma once
// The game server beside the game. It is started again when it dies, and ends with the game, however that ends.
//
// The game holds the server's sockets and only lends them: no stranger can answer at its ports, not even between two
// lives of the server, and who calls then just waits for the next.

#include <atomic>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include <sys/types.h>

#include "base/Loopback.h"
#include "rules/login/SpareKey.h"

namespace Olvo {

struct PlayOptions;

class LocalServer {
public:
    LocalServer();
    LocalServer(const LocalServer&) = delete;
    ~LocalServer();

    bool Start(const PlayOptions& options);  // waits until it answers; again: at the same ports. False with a warning
    void Stop();                             // callers are hung up on from then on
    void Kill() const;                       // as a crash would
    pid_t Process() const { return process; }
    int Port() const { return port; }
    int SitePort() const { return sitePort; }
    SpareKey GetSpareKey() const;

private:
    bool Launch();
    void End(int patience);
    void Watch();
    bool TurnAway(int milliseconds) const;  // false: the watch is over
    void EndWatch();

    std::vector<std::string> command;
    Loopback::Doors doors;
    std::atomic<pid_t> process = -1;
    int line = -1;  // the server's input and output: each side sees there that the other has gone
    std::thread watch;
    int bell;  // ends the watch
    std::atomic<int> port = 0, sitePort = 0;
    SpareKey spareKey;  // another one with each life of the server
    mutable std::mutex spareKeyLock;
};

// Makes a server the game's. Its notice site is one port further unless told.
void UseServer(const std::string& address, int sitePort);

}  // namespace Olvo
