#include "base/Loopback.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <initializer_list>

namespace Olvo::Loopback {

static int Listen(int port) {
    const int door = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    if (door < 0) return -1;
    const int yes = 1;  // a restarted server gets its port back at once
    if (port) setsockopt(door, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(uint16_t(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    if (bind(door, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0 && listen(door, SOMAXCONN) == 0)
        return door;
    close(door);
    return -1;
}

Doors Doors::Open(int port) {
    Doors doors{Listen(port), Listen(port ? port + 1 : 0)};
    if (doors.api < 0 || doors.site < 0) doors.Close();
    return doors;
}

void Doors::Close() {
    for (const int door : {api, site})
        if (door >= 0) close(door);
    *this = {};
}

int PortOf(int socket) {
    sockaddr_in address{};
    socklen_t size = sizeof address;
    return getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size) == 0 ? ntohs(address.sin_port) : 0;
}

}  // namespace Olvo::Loopback
