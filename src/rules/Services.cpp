#include "rules/Services.h"

#include <vector>

namespace Olvo {

// Both lists are filled while the static objects of the program are made.
static std::vector<AnyServiceState*>& States() {
    static std::vector<AnyServiceState*> states;
    return states;
}

static std::vector<void (*)()>& Starts() {
    static std::vector<void (*)()> starts;
    return starts;
}

AnyServiceState::AnyServiceState() { States().push_back(this); }

AtRulesStart::AtRulesStart(void (*run)()) { Starts().push_back(run); }

void StartRules() {
    static bool started = false;
    if (started) return;
    started = true;
    for (auto run : Starts()) run();
}

void ResetServices() {
    for (AnyServiceState* state : States()) state->Renew();
}

}  // namespace Olvo
