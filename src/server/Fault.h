#pragma once
// Trouble on order, so that tests can see how the game takes it. Only a server started with --test accepts any.

#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::Server {

struct Fault {
    Str path;            // "api/v1/login", the name of an archive, a folder of the site ("misc/event/bg"), or "*"
    int32_t skip = 0;    // so many requests pass before
    int32_t count = 1;   // and so many are hit; 0: all from then on
    int32_t status = 0;  // answered with it, and nothing is done
    int32_t errorCode = 0;
    Str body;                 // of that answer
    int32_t late = 0;         // milliseconds
    bool lost = false;        // done, but the reply never arrives
    bool cut = false;         // half of the reply's body is missing
    bool garbled = false;     // the reply is enciphered with a wrong key; an archive is damaged
    int32_t newerMaster = 0;  // added to the versions in the reply; a page is so many seconds younger
    int32_t newerAssets = 0;
    FIELDS(Fault, path, skip, count, status, errorCode, body, late, lost, cut, garbled, newerMaster, newerAssets)
};

class Faults {
public:
    bool Order(const std::string& json);  // a list of faults; [] ends all
    std::optional<Fault> Next(const std::string& path);

private:
    std::mutex mutex;
    std::vector<Fault> faults;
};

}  // namespace Olvo::Server
