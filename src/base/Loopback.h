#pragma once
// Sockets that listen to this machine alone.

namespace Olvo::Loopback {

constexpr const char* HOST = "127.0.0.1";

// The two sockets of a game server. Nobody else gets their ports while a process holds them.
struct Doors {
    int api = -1;
    int site = -1;

    static Doors Open(int port);  // the site at the next one; 0: any two. Not open when one is taken
    bool IsOpen() const { return api >= 0; }
    void Close();
};

int PortOf(int socket);

}  // namespace Olvo::Loopback
