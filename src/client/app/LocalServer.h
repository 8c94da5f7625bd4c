#pragma once
// The game server beside the game. It ends with it, however that ends.

#include <string>

#include <sys/types.h>

namespace Olvo {

struct PlayOptions;

class LocalServer {
public:
    LocalServer() = default;
    LocalServer(const LocalServer&) = delete;
    ~LocalServer() { Stop(); }

    bool Start(const PlayOptions& options);  // waits until it answers; again: at the same port. False with a warning
    void Stop();
    int Port() const { return port; }
    int SitePort() const { return sitePort; }

private:
    pid_t process = -1;
    int port = 0, sitePort = 0;
};

// Makes a server the game's. Its notice site is one port further unless told.
void UseServer(const std::string& address, int sitePort);

}  // namespace Olvo
