#pragma once
// What the server's two sockets answer: the game's calls and its archives, and the notice site.

#include <memory>

#include "base/Loopback.h"
#include "server/Options.h"

namespace Olvo::Server {

class Game;

class HttpFront {
public:
    HttpFront(const Options& options, Game& game);
    ~HttpFront();

    void Serve(Loopback::Doors doors);  // in threads of its own, until the program ends

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};

}  // namespace Olvo::Server
