#pragma once
// A farm drawn with letters, content/server/farms/NAME.txt:
//
//     open 1025030                     a block of land that was bought
//     f 1010000 100000:40              a letter: decoration, and what grows or is made there, 40 % done
//     b 1040000 400000! 400001:20      `!` waits to be collected
//     s 4003000 flip                   turned
//     map 10 10                        cell of the first character below; a letter stands at the smallest x and y
//     ff..b..s
//
// Rows of the map run along y, characters along x.

#include <string>

#include "server/Account.h"

namespace Olvo::Server {

class FarmPlan {
public:
    explicit FarmPlan(Account& account, int64_t now);

    // False, with a warning, when a thing does not fit. Facilities take the free rows of their decoration in order.
    bool Load(const std::string& name);
    bool Put(int decoId, int x, int y, bool flip = false);
    void Open(int expansionId);
    bool IsFree(int x, int y, int size) const;

    // Whether the land that a character comes with was bought.
    static bool IsHome(const Account& account, int charaId);

private:
    static constexpr int GRID = 100;

    int NextFacility(int decoId) const;
    UserData::FacilityData Built(int facilityId) const;
    void Work(UserData::FacilityData& facility, int facilityType, const std::string& word) const;

    Account& account;
    int64_t now;
    std::vector<bool> taken;
    std::vector<bool> closed;
};

}  // namespace Olvo::Server
