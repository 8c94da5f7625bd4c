#pragma once

#include <gtest/gtest.h>

#include "rules/player/ApiHandler.h"

namespace Olvo {

// Keeps what services send, and answers when the test says so.
class Sent : public ApiHandler::INetworkHandler {
public:
    static inline std::vector<std::shared_ptr<ApiHandler::Call>> calls;
    static inline std::vector<std::string> actions;

    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override { calls.push_back(std::move(call)); }
    void BatchUpdate(BatchUpdateType, BatchActionValue action) override { actions.push_back(action.type); }

    static void Answer(std::string_view reply) {
        const std::shared_ptr<ApiHandler::Call> call = calls.back();
        calls.pop_back();
        std::string why;
        ASSERT_TRUE(call->ReadReply(reply, &why)) << why;
        call->Succeed();
    }
};

}  // namespace Olvo
