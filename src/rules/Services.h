#pragma once
// What all services share. The state of a service is one struct in its source file:
//
//     namespace {
//     struct OrderState { int filled = 0; };
//     ServiceState<OrderState> orderState;     // then orderState->filled
//     }
//
// What a service subscribes to once, it subscribes to at the start:
//
//     static AtRulesStart startOrders([] { CoreDataService::OnLevelChanged.Always(...); });

#include <optional>

namespace Olvo {

// Once in a process, before the first account is filled in; again does nothing.
void StartRules();

// Renews the state of every service: what belonged to the last account is gone. Hooks and subscriptions stay.
void ResetServices();

class AtRulesStart {
public:
    explicit AtRulesStart(void (*run)());
};

class AnyServiceState {
public:
    AnyServiceState(const AnyServiceState&) = delete;
    virtual void Renew() = 0;

protected:
    AnyServiceState();
    ~AnyServiceState() = default;
};

template <class State>
class ServiceState final : AnyServiceState {
public:
    ServiceState() { state.emplace(); }
    State* operator->() { return &*state; }
    State& operator*() { return *state; }

private:
    void Renew() override { state.emplace(); }
    std::optional<State> state;
};

}  // namespace Olvo
