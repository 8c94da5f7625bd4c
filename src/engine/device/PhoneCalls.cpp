/*
 * Keeps noted calls in one list in memory; at 1000 entries the oldest 500 go at once, so shifting
 * is rare.
 */
#include "engine/device/PhoneCalls.h"

#include <utility>

namespace Olvo::PhoneCalls {

static std::vector<std::string> calls;

void Note(std::string call) {
    if (calls.size() >= 1000) calls.erase(calls.begin(), calls.begin() + 500);
    calls.push_back(std::move(call));
}

const std::vector<std::string>& All() { return calls; }
std::vector<std::string> Take() { return std::exchange(calls, {}); }

}  // namespace Olvo::PhoneCalls
