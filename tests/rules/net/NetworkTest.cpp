#include "TestServer.h"

#include "base/HashUtil.h"
#include "base/JsonType.h"
#include "rules/master/LanguageManager.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/net/TraceLog.h"

namespace Olvo {

struct CountReply : SessionResponse {
    using Base = SessionResponse;
    int32_t count = 0;
    FIELDS(CountReply, count)
};

struct CountApi : AbstractUpdatedStatusApi {
    using Base = AbstractUpdatedStatusApi;
    using Response = CountReply;
    static constexpr ApiPath PATH{"api/v1/count"};
    int32_t number = 0;
    FIELDS(CountApi, number)
};

struct OpenApi : AbstractApi {
    using Base = AbstractApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/sessions/create", true, false};
    FIELDS(OpenApi)
};

struct Farm : AbstractBatchAction {
    using Base = AbstractBatchAction;
    Farm(int32_t x = 0) : Base(BatchUpdateType::FarmUpdate, "farm"), x(x) {}
    int32_t x;
    FIELDS(Farm, x)
};

struct Production : UpdatedStatusAction {
    using Base = UpdatedStatusAction;
    Production() : Base(BatchUpdateType::ProductionUpdate, "production") {}
    FIELDS(Production)
};

}  // namespace Olvo

JSON_TYPE(Olvo::CountReply)
JSON_TYPE(Olvo::CountApi)
JSON_TYPE(Olvo::OpenApi)
JSON_TYPE(Olvo::Farm)
JSON_TYPE(Olvo::Production)

namespace Olvo {

static std::vector<std::string> Paths(const auto& received) {
    std::vector<std::string> paths;
    for (const auto& one : received) paths.push_back(one.path);
    return paths;
}

static int CountText(const std::string& text, std::string_view part) {
    int count = 0;
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + 1)) count++;
    return count;
}

TEST_F(NetTest, AThousandCallsEachUnderTheKeyOfTheLastReply) {
    ApiConstants::NETWORK_TRACE_LOG = false;
    std::vector<std::shared_ptr<Api<CountReply>>> calls;
    for (int i = 0; i < 1000; i++) {
        CountApi api;
        api.number = i;
        calls.push_back(NetworkManager::SendQueue(api));
    }
    const auto all = NetworkManager::WaitAllApi();
    while (all->KeepWaiting()) Frame();
    const auto received = TakeReceived();
    ASSERT_EQ(received.size(), 1000u);
    for (int i = 0; i < 1000; i++) {
        ASSERT_TRUE(calls[size_t(i)]->IsSuccess()) << i;
        ASSERT_EQ(calls[size_t(i)]->responseObject->count, i + 1);
        ASSERT_TRUE(received[size_t(i)].json.starts_with(TextOf("{\"number\":", i, ",\"updatedStatus\":\""))) << i;
        ASSERT_EQ(received[size_t(i)].session, i ? TextOf("session-", i) : "first");
    }
}

TEST_F(NetTest, ALostReplyIsAskedForAgainAndAppliedOnce) {
    FailNext({LoseReply});
    const auto api = NetworkManager::SendQueue(CountApi());
    const auto next = NetworkManager::SendQueue(CountApi());
    const double start = Clock::GameTime();
    RunUntilOver(api);
    EXPECT_GE(Clock::GameTime() - start, ApiConstants::RETRY_SEC);
    EXPECT_TRUE(api->IsSuccess());
    RunUntilOver(next);
    EXPECT_TRUE(next->IsSuccess());
    const auto received = TakeReceived();
    ASSERT_EQ(received.size(), 3u);
    EXPECT_EQ(received[0].retry, "");
    EXPECT_EQ(received[1].retry, "true");
    EXPECT_EQ(received[0].body, received[1].body);
    EXPECT_NE(received[0].deviceTime, received[1].deviceTime);
    EXPECT_EQ(applied, 2);
}

TEST_F(NetTest, EveryFaultBecomesAMessageAndLeavesTheSession) {
    const auto status = [](int status, std::string body = "", std::string code = "") -> Fault {
        return [=](httplib::Response& response) {
            response.status = status;
            response.body = body;
            if (!code.empty()) response.set_header("x-kelo-error-code", code);
        };
    };
    const Fault truncated = [](httplib::Response& response) { response.body.resize(response.body.size() / 2); };
    const Fault wrongKey = [](httplib::Response& response) {
        for (char& c : response.body) c = char(c ^ 0x55);
    };
    const Fault newer = [](httplib::Response& response) { response.set_header("x-kelo-master-json-version", "13"); };
    const std::string closed = R"({"maintenanceUrl":"https://site.example/closed","firstRelease":false})";
    const std::string early = R"({"maintenanceUrl":"https://site.example/early","firstRelease":true})";
    const std::string bad = R"({"maintenanceUrl":"file:///etc/passwd","firstRelease":false})";
    const std::string page = "<html>Hello</html>";
    const struct {
        std::vector<Fault> faults;
        const char* key;
        const char* url;
    } cases[] = {
        {{status(503, closed)}, "net_error_http_503", "https://site.example/closed"},
        {{status(503, early)}, "net_error_before_first_release", "https://site.example/early"},
        {{status(503, bad)}, "net_error_http_503", ""},
        {{status(503, page)}, "net_error_parse_error", ""},
        {{status(503)}, "net_error_response_error", ""},
        {{status(406)}, "net_error_http_406", ""},
        {{status(408), status(408, page)}, "net_error_http_408", ""},
        {{status(504, page)}, "net_error_http_504", ""},
        {{status(500, page)}, "net_error_response_error", ""},
        {{status(400, "", "2001")}, "net_error_special_2001", ""},
        {{status(400, "", "5")}, "net_error_response_error", ""},
        {{status(400, "", "2001x")}, "net_error_response_error", ""},
        {{status(200, page)}, "net_error_parse_error", ""},
        {{status(200)}, "net_error_parse_error", ""},
        {{truncated}, "net_error_parse_error", ""},
        {{wrongKey}, "net_error_parse_error", ""},
        {{newer}, "net_error_data_update", ""},
        {{LoseReply, LoseReply}, "net_error_connection", ""},
    };
    ServerResourceVersionChecker::MasterJsonVersion = 12;
    for (const auto& [faults, key, url] : cases) {
        FailNext(faults);
        const auto api = NetworkManager::SendQueue(CountApi());
        const auto behind = NetworkManager::SendQueue(CountApi());
        while (api->KeepWaiting()) Frame();
        const std::optional<ApiResponseError> error = ApiResponseError::Create(*api, false);
        ASSERT_TRUE(error) << key;
        EXPECT_EQ(error->messageKey, key);
        EXPECT_EQ(error->openUrl, url) << key;
        EXPECT_TRUE(behind->isCancel);
        EXPECT_FALSE(ApiResponseError::Create(*behind, false));

        const auto next = NetworkManager::SendQueue(CountApi());
        RunUntilOver(next);
        EXPECT_TRUE(next->IsSuccess()) << "after " << key;
    }
}

static Routine JudgeWhenDone(std::shared_ptr<ApiCall> api) {
    co_await WaitFor(api);
    ApiResponseError::Create(*api, true);
}

TEST_F(NetTest, TheNextCallStartsWhenTheWaiterHasJudgedThisOne) {
    FailNext({[](httplib::Response& response) { response.status = 500; }});
    const auto api = NetworkManager::SendQueue(CountApi());
    const auto behind = NetworkManager::SendQueue(CountApi());
    Routines::Persistent().Start(JudgeWhenDone(api));
    for (int i = 0; i < 50; i++) Frame();
    EXPECT_TRUE(behind->isCancel);
    EXPECT_EQ(TakeReceived().size(), 1u);
}

TEST_F(NetTest, CancellingEndsEveryWait) {
    const auto flying = NetworkManager::SendQueue(CountApi());
    const auto queued = NetworkManager::SendQueue(CountApi());
    const auto barrier = NetworkManager::WaitAllApi();
    NetworkManager::LateUpdate();
    EXPECT_TRUE(Http::IsBusy());
    NetworkManager::ClearAll();
    EXPECT_FALSE(Http::IsBusy());
    EXPECT_TRUE(flying->isCancel && queued->isCancel && !barrier->KeepWaiting());
    EXPECT_TRUE(NetworkManager::IsIdle());
}

TEST_F(NetTest, WhatIsCancelledBeforeItsResendIsNotSentAgain) {
    FailNext({[](httplib::Response& response) { response.status = 408; }});
    const auto waiting = NetworkManager::SendQueue(CountApi());
    for (int i = 0; i < 30; i++) Frame();
    NetworkManager::ClearAll();
    for (int i = 0; i < 600; i++) Frame();
    EXPECT_FALSE(waiting->apiResponse);
    EXPECT_EQ(TakeReceived().size(), 1u);
}

TEST_F(NetTest, CallsWithoutASessionAreNotEnciphered) {
    const auto api = NetworkManager::SendQueue(OpenApi());
    RunUntilOver(api);
    EXPECT_TRUE(api->IsSuccess());
    const auto next = NetworkManager::SendQueue(CountApi());
    RunUntilOver(next);
    const auto received = TakeReceived();
    EXPECT_EQ(received[0].session, "");
    EXPECT_EQ(received[0].json, TextOf(R"({"t":)", 1'700'000'000'000, "}"));
    EXPECT_EQ(received[1].session, "session-1");
}

TEST_F(NetTest, ActionsOfOneKindLeaveTogether) {
    for (int i = 0; i < 3; i++) {
        NetworkManager::BatchUpdate(Farm(i));
        Frame(2);
    }
    EXPECT_TRUE(TakeReceived().empty());
    for (int i = 0; i < 300; i++) Frame();
    auto received = TakeReceived();
    ASSERT_EQ(Paths(received), std::vector<std::string>{"/api/v1/farm/update"});
    EXPECT_EQ(received[0].json, R"({"actions":[{"type":"farm","action":"{\"x\":0,\"t\":1700000000000}"},)"
                                R"({"type":"farm","action":"{\"x\":1,\"t\":1700000002000}"},)"
                                R"({"type":"farm","action":"{\"x\":2,\"t\":1700000004000}"}],"userId":0,"t":)" +
                                    received[0].json.substr(received[0].json.rfind(':') + 1));

    NetworkManager::BatchUpdate(Farm());
    NetworkManager::BatchUpdate(Production());
    NetworkManager::BatchUpdate(Farm());
    RunUntilOver(NetworkManager::SendQueue(CountApi()));
    received = TakeReceived();
    EXPECT_EQ(Paths(received), (std::vector<std::string>{"/api/v1/farm/update", "/api/v1/productions/update",
                                                         "/api/v1/farm/update", "/api/v1/count"}));
    EXPECT_EQ(CountText(received[1].json, R"(\"updatedStatusRaw\":null)"), 1);
    EXPECT_EQ(NetworkManager::FlushUpdate(), 0);
}

TEST_F(NetTest, APauseSendsTheBatchAtOnceAndItsFailureIsTold) {
    std::string told;
    NetworkManager::OnBatchError = [&told](const ApiResponseError& error) { told = error.messageKey; };
    FailNext({[](httplib::Response& response) { response.status = 504; }});
    NetworkManager::BatchUpdate(Farm());
    NetworkManager::OnApplicationPause();
    EXPECT_TRUE(Http::IsBusy());
    for (int i = 0; i < 10; i++) Frame();
    EXPECT_EQ(told, "net_error_http_504");
    EXPECT_TRUE(NetworkManager::IsIdle());
    NetworkManager::OnBatchError.Clear();
}

TEST_F(NetTest, TheDevelopersSwitchesDoubleAndSplitWhatIsSent) {
    ApiConstants::DEBUG_DOUBLE_REQUEST = true;
    RunUntilOver(NetworkManager::SendQueue(CountApi()));
    ApiConstants::DEBUG_DOUBLE_REQUEST = false;
    EXPECT_EQ(TakeReceived().size(), 2u);
    EXPECT_EQ(applied, 1);

    ApiConstants::DEBUG_ACTION_SPRIT = true;
    for (int i = 0; i < 3; i++) NetworkManager::BatchUpdate(Farm(i));
    ApiConstants::DEBUG_ACTION_SPRIT = false;
    RunUntilOver(NetworkManager::WaitAllApi());
    EXPECT_EQ(Paths(TakeReceived()), std::vector<std::string>(3, "/api/v1/farm/update"));
}

TEST_F(NetTest, AFailedCallClearsTheQueueUnlessADeveloperKeepsIt) {
    for (const bool keeps : {true, false}) {
        ApiConstants::DEBUG_DISABLE_NETWORKMANAGER_CLEAR_ALL = keeps;
        FailNext({[](httplib::Response& response) { response.status = 504; }});
        const auto failing = NetworkManager::SendQueue(CountApi());
        const auto waiting = NetworkManager::SendQueue(CountApi());
        RunUntilOver(failing);
        EXPECT_TRUE(ApiResponseError::Create(*failing, false));
        EXPECT_EQ(waiting->isCancel, !keeps);
        RunUntilOver(NetworkManager::WaitAllApi());
    }
}

TEST(Session, AReplyWithoutAKeyKeepsTheOldOne) {
    for (const char* key : {"", R"("cryptoKey":null,)", R"("cryptoKey":"",)"}) {
        const auto reply = JsonUtil::ToObject<SessionResponse>(TextOf(R"({"session":{)", key, R"("sessionId":"x"}})"));
        EXPECT_TRUE(reply->session->cryptoKey.empty());
        EXPECT_EQ(reply->session->sessionId, "x");
    }
}

TEST_F(NetTest, TheTraceShowsWhatIsSentButNotTheSession) {
    std::string trace;
    const Subscription listening =
        Log::OnMessage.Subscribe([&trace](Log::Kind, const std::string& line) { trace += line + "\n"; });
    ApiConstants::NETWORK_TRACE_LOG = true;
    RunUntilOver(NetworkManager::SendQueue(OpenApi()));
    RunUntilOver(NetworkManager::SendQueue(CountApi()));
    for (const char* line : {R"(request: api/v1/count {"number":0,)", "header: x-kelo-app-version: 1.0.0\n",
                             "header: x-kelo-session-id: ...\n"})
        EXPECT_GT(CountText(trace, line), 0) << line;
    EXPECT_EQ(CountText(trace, "session-1"), 0);

    FailNext({[](httplib::Response& response) { response.status = 400; }});
    RunUntilOver(NetworkManager::SendQueue(CountApi()));
    EXPECT_EQ(CountText(trace, "reply: {"), 3) << "a refusal tells why";
}

TEST(TraceLog, HidesWhatWouldLetOthersPlay) {
    EXPECT_EQ(WithoutSecrets(R"({"uuid":"a\"b","userId":5,"session":{"cryptoKey":"x","sessionId":null},"note":"uuid",)"
                             R"("androidReceipt":{"order":"{}","n":[1]},"t":1})"),
              R"({"uuid":"...","userId":5,"session":{"cryptoKey":"...","sessionId":"..."},"note":"uuid",)"
              R"("androidReceipt":"...","t":1})");
    EXPECT_EQ(WithoutSecrets(R"({"token":"abc)"), R"({"token":"...")");
    EXPECT_EQ(WithoutSecrets("{ \"token\" :\n \"abc\" }"), R"({ "token":"..."})");
    EXPECT_EQ(WithoutQuery("https://a.example/b?uid=1"), "https://a.example/b");
}

TEST(UrlListManager, KnowsThePagesOfTheNoticeSite) {
    using Page = UrlListManager::WebViewUrl;
    LanguageManager::Init(Lang::ZH_TW);
    UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("192.168.0.5"));
    const std::string site = "http://192.168.0.5:8011/assets/kelo-static-site";
    EXPECT_EQ(UrlListManager::ApiServer(), "http://192.168.0.5:8010");
    EXPECT_EQ(UrlListManager::GetWebViewUrl(Page::FAQ), site + "/faq/linux/zh-tw/index.html");
    EXPECT_EQ(UrlListManager::GetWebViewUrl(Page::PRIVACY_POLICY),
              site + "/abouts/privacy_policy/linux/zh-tw/index.html");
    EXPECT_EQ(UrlListManager::ToCurrentSite(UrlListManager::PRODUCTION.WebviewBaseUrl + "/game/"), site + "/game/");
    EXPECT_EQ(UrlListManager::ToCurrentSite("https://a.example/"), "https://a.example/");
    const struct {
        std::string url;
        bool leaves;
    } cases[] = {
        {site + "/faq/", false},          {site + "-other/", true},       {"https://a.example/", true},
        {"kelohttps://a.example/", true}, {"javascript:alert(1)", false}, {"http://192.168.0.5:8010/x", true},
    };
    for (const auto& [url, leaves] : cases) EXPECT_EQ(UrlListManager::IsOpenedInBrowser(url), leaves) << url;
}

}  // namespace Olvo
