#pragma once

#include <string>

#include "base/Loopback.h"

namespace Olvo::Server {

enum class Start {
    TUTORIAL,  // level 1, before the first-play tutorial
    NEW,       // as the tutorial leaves a farm
    GROWN,     // the prepared farm at level 12
    CROWDED,   // the same with 5,000 decorations
    STATION,   // the same with its station still a ruin, and the level and coins for all trains
};

struct Options {
    std::string data;       // where the accounts live
    std::string content;    // holds `tables` and `server`
    std::string packed;     // the archives with their manifest
    int port = 8010;        // the notice site is one further; 0: any two free ones
    Loopback::Doors doors;  // lent by the game that started it, instead of `port`
    Start start = Start::NEW;
    bool test = false;      // faults may be ordered
    bool maySleep = false;  // a call may ask for a late answer
    bool scratch = false;   // the accounts are thrown away afterwards
    bool log = false;       // tells more than what went wrong
    std::string spareCode;  // of a game's own server, see SpareKey

    bool knowsTestStore = true;  // else its receipts are refused, and the jewel shop is closed
};

}  // namespace Olvo::Server
