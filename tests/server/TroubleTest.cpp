#include "GameClient.h"
#include "base/TextOf.h"
#include "rules/api/FarmMessages.h"
#include "rules/api/OrderMessages.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

using namespace Net::Api;

class TroubleTest : public GameClientTest {
protected:
    void SetUp() override {
        ApiConstants::NETWORK_TRACE_LOG = false;
        LogIn();
    }
};

TEST_F(TroubleTest, AThousandCallsWithSomeRepliesLost) {
    server.Trouble(R"([{"path":"*","skip":100,"lost":true},{"path":"*","skip":500,"lost":true}])");
    std::vector<std::shared_ptr<ApiCall>> calls;
    for (int i = 0; i < 1000; i++) calls.push_back(NetworkManager::SendQueue(ItemsShowApi()));
    const auto all = NetworkManager::WaitAllApi();
    while (all->KeepWaiting()) Frame();
    for (size_t i = 0; i < calls.size(); i++) ASSERT_TRUE(calls[i]->IsSuccess()) << i;
}

TEST_F(TroubleTest, ALostReplyPaysOnce) {
    const int coin = Send(ItemsShowApi())->responseObject->coreData->coin;
    server.Trouble(R"([{"path":"api/v1/orders/deliver","lost":true}])");
    OrderDeliverApi deliver;
    deliver.orderId = 1;
    deliver.deliveredAt = Clock::DeviceNow();
    ASSERT_TRUE(Send(deliver)->IsSuccess());
    const int after = Send(ItemsShowApi())->responseObject->coreData->coin;
    EXPECT_GT(after, coin);

    Teller again;
    ASSERT_TRUE(Login(again));
    EXPECT_EQ(CoreDataService::GetCoin(), after);
}

TEST_F(TroubleTest, EveryTroubleHasItsMessageAndAWayOn) {
    struct Case {
        const char* fault;
        const char* message;
    };
    for (const Case& one : {
             Case{R"("status":503,"body":"{\"maintenanceUrl\":\"http://127.0.0.1/\",\"firstRelease\":false}")",
                  "net_error_http_503"},
             Case{R"("status":503,"body":"{\"maintenanceUrl\":\"http://127.0.0.1/\",\"firstRelease\":true}")",
                  "net_error_before_first_release"},
             Case{R"("status":406)", "net_error_http_406"},
             Case{R"("status":408,"count":2)", "net_error_http_408"},
             Case{R"("status":504)", "net_error_http_504"},
             Case{R"("status":200,"body":"<html><body>Welcome to the hotel!</body></html>")", "net_error_parse_error"},
             Case{R"("status":401,"errorCode":1001)", "net_error_special_1001"},
             Case{R"("cut":true)", "net_error_parse_error"},
             Case{R"("garbled":true)", "net_error_parse_error"},
             Case{R"("newerMaster":1)", "net_error_data_update"},
             Case{R"("lost":true,"count":2)", "net_error_connection"},
         }) {
        server.Trouble(TextOf(R"([{"path":"api/v1/items/show",)", one.fault, "}]"));
        const auto call = Send(ItemsShowApi());
        const auto error = ApiResponseError::Create(*call, false);
        ASSERT_TRUE(error) << one.fault;
        EXPECT_EQ(error->messageKey, one.message) << one.fault;

        // The game returns to its title, and the next login finds everything in order.
        Teller teller;
        ASSERT_TRUE(Login(teller)) << one.fault << teller.errors;
        EXPECT_TRUE(Send(ItemsShowApi())->IsSuccess()) << one.fault;
    }
}

}  // namespace Olvo
