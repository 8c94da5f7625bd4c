#pragma once
// The two sockets of the server, open to this machine only.

#include <memory>

#include "server/Options.h"

namespace Olvo::Server {

class HttpFront {
public:
    explicit HttpFront(const Options& options);
    ~HttpFront();

    bool Open();  // false when a port is taken
    int Port() const;
    int SitePort() const;
    void Run();  // for ever

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};

}  // namespace Olvo::Server
