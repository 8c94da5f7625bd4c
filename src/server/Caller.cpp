#include "server/Caller.h"

#include <netinet/tcp.h>
#include <poll.h>

#include <algorithm>
#include <cstring>

namespace Olvo::Server {

static constexpr std::chrono::seconds LONGEST_SILENCE(30);
static constexpr std::chrono::seconds LONGEST_REQUEST(10);

Caller::Caller(int socket) : handle(socket) {
    const int yes = 1;
    const timeval patience{LONGEST_SILENCE.count(), 0};
    setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    setsockopt(handle, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
}

Caller::~Caller() { close(handle); }

void Caller::HangUp() const { shutdown(handle, SHUT_RDWR); }

bool Caller::Fill() {
    if (next < end) return true;
    const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(deadline - Time::now()).count();
    pollfd wait{handle, POLLIN, 0};
    if (left <= 0 || poll(&wait, 1, int(left)) <= 0) return false;
    next = 0;
    end = size_t(std::max<ssize_t>(0, recv(handle, buffer, sizeof buffer, 0)));
    return end > 0;
}

bool Caller::WaitForRequest() {
    deadline = Time::now() + LONGEST_SILENCE;
    if (!Fill()) return false;
    heardAt = Time::now();
    deadline = Time::now() + LONGEST_REQUEST;
    return true;
}

ssize_t Caller::read(char* into, size_t size) {
    if (allowed == 0 || !Fill()) return -1;
    const size_t count = std::min({size, allowed, end - next});
    std::memcpy(into, buffer + next, count);
    next += count;
    allowed -= count;
    return ssize_t(count);
}

ssize_t Caller::write(const char* from, size_t size) {
    return send(handle, from, size, MSG_NOSIGNAL) == ssize_t(size) ? ssize_t(size) : -1;
}

}  // namespace Olvo::Server
