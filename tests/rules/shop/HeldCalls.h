#pragma once
// In place of the network: keeps what the services send, until the test answers it.

#include <gtest/gtest.h>

#include <deque>

#include "rules/player/ApiHandler.h"

namespace Olvo {

class HeldCalls : public ApiHandler::INetworkHandler {
public:
    static HeldCalls& Install() {
        auto handler = std::make_unique<HeldCalls>();
        HeldCalls& installed = *handler;
        ApiHandler::SetInstance(std::move(handler));
        return installed;
    }

    void SendQueue(std::shared_ptr<ApiHandler::Call> call) override { calls.push_back(std::move(call)); }
    void BatchUpdate(BatchUpdateType, BatchActionValue) override {}

    size_t Count() const { return calls.size(); }
    std::string Path() const { return calls.at(0)->GetPath().Path; }
    std::string Json() const { return calls.at(0)->CreateJson(); }

    void Answer(const std::string& json = "{}") {
        const auto call = Take();
        ASSERT_TRUE(call->ReadReply(json, nullptr));
        call->Succeed();
    }
    bool Refuse(int code) { return Take()->onError(code); }  // true: the caller has dealt with it

private:
    std::shared_ptr<ApiHandler::Call> Take() {
        const auto call = calls.at(0);
        calls.pop_front();
        return call;
    }

    std::deque<std::shared_ptr<ApiHandler::Call>> calls;
};

}  // namespace Olvo
