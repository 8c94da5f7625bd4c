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

    // Each of these means the oldest call.
    static std::string Path() { return calls.at(0)->GetPath().Path; }
    static std::string Json() { return calls.at(0)->CreateJson(); }
    static bool Refuse(int code) { return Take()->onError(code); }  // true: the caller has dealt with it
    static void AnswerWithNothing() { Take()->Succeed(); }
    static void Answer(std::string_view reply = "{}") {
        const std::shared_ptr<ApiHandler::Call> call = Take();
        std::string why;
        ASSERT_TRUE(call->ReadReply(reply, &why)) << why;
        call->Succeed();
    }

private:
    static std::shared_ptr<ApiHandler::Call> Take() {
        const std::shared_ptr<ApiHandler::Call> call = calls.at(0);
        calls.erase(calls.begin());
        return call;
    }
};

}  // namespace Olvo
