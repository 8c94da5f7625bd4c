#pragma once

#include <functional>
#include <optional>
#include <string>

#include "base/Event.h"
#include "base/Routine.h"
#include "rules/login/SpareKey.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

// Moves an account to another device: the old one shows a code, the new one sends it.
class ModelChangeService {
public:
    // What became of it. Refused: no success and no error.
    static inline Hook<void(bool success, const std::optional<ApiResponseError>& error)> OnChangeResult{
        "ModelChangeService::OnChangeResult"};

    static inline Hook<SpareKey()> SpareKeyOfOwnServer{"ModelChangeService::SpareKeyOfOwnServer"};
    // It has opened a farm since the start. If it no longer does, that one has moved to another device.
    static inline bool DoesSaveFit = false;
    static std::optional<SpareKey> FindFarmOfOwnServer();  // the one that was last played there; none on a shared one
    static std::optional<SpareKey> FindLostFarm();         // the same, but only while the save has no account

    static std::string InCapitals(std::string code);  // so it is shown, typed and compared

    static void RequestGetToken(std::function<void(const std::string& token)> result);

    // Runs to its end even when the screen that asked is gone: once the server has moved the account, only the new
    // device id opens it.
    static RoutineHandle RequestChange(int userId, const std::string& secretCode, std::function<void()> onSuccess);
};

}  // namespace Olvo
