#include "server/GuardedServer.h"

#include <algorithm>
#include <cstdlib>
#include <thread>

#include "base/Loopback.h"
#include "base/TextOf.h"

namespace Olvo::Server {

static constexpr size_t MAX_HEAD = 8u << 10;
static constexpr size_t MAX_PATH = 512;
static constexpr size_t MAX_BODY = 1u << 20;
static constexpr int MAX_CALLERS = 48;

static uint64_t BodySize(const httplib::Request& request) {
    return std::strtoull(request.get_header_value("Content-Length").c_str(), nullptr, 10);
}

GuardedServer::GuardedServer() {
    set_pre_routing_handler([this](const httplib::Request& request, httplib::Response& response) {
        const int status = StatusAtTheDoor(request);
        if (!status) return HandlerResponse::Unhandled;
        response.status = status;
        return HandlerResponse::Handled;
    });
}

int GuardedServer::StatusAtTheDoor(const httplib::Request& request) const {
    // A page can make its own name lead here; the name gives it away.
    const std::string host = request.get_header_value("Host");
    if (host != TextOf(Loopback::HOST, ":", port) && host != TextOf("localhost:", port)) return 403;
    if (request.has_header("Origin")) return 403;
    if (request.path.size() > MAX_PATH) return 414;
    if (request.has_header("Transfer-Encoding") || request.has_header("Content-Encoding")) return 415;
    if (request.method == "GET" || request.method == "HEAD") return BodySize(request) ? 413 : 0;
    if (request.method != "POST") return 405;
    if (!request.has_header("Content-Length")) return 411;
    return BodySize(request) > MAX_BODY ? 413 : 0;
}

void GuardedServer::Serve(int listeningSocket) {
    svr_sock_ = listeningSocket;
    port = Loopback::PortOf(listeningSocket);
    for (;;) {
        const int socket = accept4(listeningSocket, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket >= 0) Admit(socket);
        else std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
}

// When the house is full, the one that has been silent longest makes room.
void GuardedServer::Admit(int socket) {
    const std::lock_guard lock(mutex);
    if (callers.size() >= 2 * MAX_CALLERS) {  // those that were sent away have not left yet
        close(socket);
        return;
    }
    const auto isStaying = [](const Caller& caller) { return !caller.isDismissed; };
    if (std::ranges::count_if(callers, isStaying) >= MAX_CALLERS) {
        Caller& idlest = *std::ranges::min_element(
            callers, {}, [](const Caller& caller) { return std::pair(bool(caller.isDismissed), caller.HeardAt()); });
        idlest.isDismissed = true;
        idlest.HangUp();
    }
    std::thread(&GuardedServer::Attend, this, callers.emplace(callers.end(), socket)).detach();
}

// What is left unread of one request is never taken for the next: the connection ends instead.
void GuardedServer::Attend(std::list<Caller>::iterator caller) {
    for (bool goesOn = true; goesOn && caller->WaitForRequest();) {
        bool isIn = false, isLast = false;
        caller->Allow(MAX_HEAD);
        const auto afterHead = [&](httplib::Request& request) {
            request.ranges.clear();  // the whole, once
            isIn = StatusAtTheDoor(request) == 0;
            caller->Allow(isIn ? BodySize(request) : 0);
        };
        // Later versions of the library want both addresses too; nothing here asks for them.
        const auto process = [&](auto& self) {
            if constexpr (requires { self.process_request(*caller, false, isLast, afterHead); })
                return self.process_request(*caller, false, isLast, afterHead);
            else return self.process_request(*caller, "", 0, "", 0, false, isLast, afterHead);
        };
        try {
            goesOn = process(*this) && isIn && !isLast && caller->HasReadAll();
        } catch (const std::exception&) {
            goesOn = false;
        }
    }
    const std::lock_guard lock(mutex);
    callers.erase(caller);
}

}  // namespace Olvo::Server
