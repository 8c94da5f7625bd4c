#pragma once

#include <memory>
#include <optional>

namespace Olvo {

// The base of what a routine waits on until a service calls back. The reply may outlive it.
template <class Result>
class ReplyWait {
public:
    bool KeepWaiting() const { return !result->has_value(); }

protected:
    auto Completion() const {
        return [result = result](const Result& value) { *result = value; };
    }
    Result Get() const { return result->value_or(Result()); }

private:
    std::shared_ptr<std::optional<Result>> result = std::make_shared<std::optional<Result>>();
};

}  // namespace Olvo
