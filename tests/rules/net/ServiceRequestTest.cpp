#include "TestServer.h"
#include "rules/Outside.h"
#include "rules/api/OrderMessages.h"
#include "rules/net/NetworkManagerHandler.h"
#include "rules/net/ServerResourceVersionChecker.h"

namespace Olvo {

class ServiceRequestTest : public NetTest {
protected:
    int blocked = 0;
    std::vector<std::string> told;

    void SetUp() override {
        NetTest::SetUp();
        Outside::ActiveBlocker = [this] { blocked++; };
        Outside::HideBlocker = [this] { blocked--; };
        NetworkManagerHandler::Init({[this](const ApiResponseError& error) { told.push_back(error.messageKey); },
                                     [this] { told.push_back("updated"); }});
    }

    void TearDown() override {
        Outside::ActiveBlocker.Clear();
        Outside::HideBlocker.Clear();
        NetTest::TearDown();
    }

    void Send(ApiHandler::ErrorFilter filter, bool showBlocker = false) {
        ApiHandler::SendQueue(
            Net::Api::OrderCancelApi(), [this] { told.push_back("success"); }, std::move(filter),
            showBlocker ? Blocker::SHOWN : Blocker::NONE);
    }
    std::vector<std::string> RunSeconds(int seconds) {
        for (int i = 0; i < seconds * 60; i++) Frame();
        return std::exchange(told, {});
    }
    static Fault Status(int status, std::string code = "0") {
        return [=](httplib::Response& response) {
            response.status = status;
            response.set_header("x-kelo-error-code", code);
        };
    }
};

TEST_F(ServiceRequestTest, ABlockerStaysForHalfASecond) {
    Send(nullptr, true);
    EXPECT_EQ(blocked, 1);
    for (int i = 0; i < 25; i++) Frame();
    EXPECT_EQ(blocked, 1);
    EXPECT_TRUE(told.empty());
    EXPECT_EQ(RunSeconds(1), std::vector<std::string>{"success"});
    EXPECT_EQ(blocked, 0);
}

TEST_F(ServiceRequestTest, TheCallerMayDealWithAnErrorItself) {
    using Told = std::vector<std::string>;
    std::vector<int> asked;
    const auto refuse = [&asked](int code) {
        asked.push_back(code);
        return false;
    };
    const auto accept = [&asked](int code) {
        asked.push_back(code);
        return true;
    };

    FailNext({Status(400, "7001"), Status(409), Status(409), LoseReply, LoseReply});
    Send(accept);
    EXPECT_EQ(RunSeconds(1), Told{});
    Send(accept);
    EXPECT_EQ(RunSeconds(1), Told{});
    Send(refuse);
    EXPECT_EQ(RunSeconds(1), Told{"net_error_response_error"});
    Send(accept);
    EXPECT_EQ(RunSeconds(6), Told{"net_error_connection"});
    EXPECT_EQ(asked, (std::vector<int>{7001, 409, 409}));

    ServerResourceVersionChecker::AssetBundleVersion = 3;
    FailNext({[](httplib::Response& response) { response.set_header("x-kelo-asset-bundle-version", "4"); }});
    Send(nullptr);
    EXPECT_EQ(RunSeconds(1), (Told{"success", "updated"}));
}

}  // namespace Olvo
