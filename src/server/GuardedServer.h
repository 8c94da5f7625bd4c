#pragma once
// The library's HTTP server behind a door that any program and any web page of this machine may knock at. It turns away
// what is meant for another host or comes from a page, and nobody can make it wait or take much memory.

#include <httplib.h>

#include <list>
#include <mutex>

#include "server/Caller.h"

namespace Olvo::Server {

class GuardedServer : public httplib::Server {
public:
    GuardedServer();
    [[noreturn]] void Serve(int listeningSocket);

private:
    int StatusAtTheDoor(const httplib::Request& request) const;  // 0: it may come in
    void Admit(int socket);
    void Attend(std::list<Caller>::iterator caller);

    int port = 0;
    std::mutex mutex;
    std::list<Caller> callers;
};

}  // namespace Olvo::Server
