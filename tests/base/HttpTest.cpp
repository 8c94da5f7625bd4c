/*
 * Checks the HTTP client against a real server that each test starts on a free local port, in a
 * thread of its own. Run sends a request and pumps Http::Wait until the transfer is done, since
 * its state is followed by polling. TearDown stops the server before it joins the thread, which
 * would otherwise never end.
 */
#include "base/Http.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <chrono>
#include <thread>

#include "base/Routine.h"

namespace Olvo {

class HttpTest : public testing::Test {
protected:
    httplib::Server server;
    int port = 0;
    std::thread thread;

    void SetUp() override {
        server.set_keep_alive_max_count(1);  // an idle connection would hold up the end of the test
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
            std::string order;
            // The custom headers come back joined in one reply header, so a test can see what
            // really arrived.
            for (const auto& [name, value] : request.headers)
                if (name.starts_with("x-")) order += name + "=" + value + ";";
            response.set_header("X-Order", order);
            response.set_content(request.body, "application/octet-stream");
        });
        server.Get("/page", [](const httplib::Request& request, httplib::Response& response) {
            // Tells the method back in a header because a HEAD reply has no body to carry it. The
            // server runs GET handlers for HEAD as well.
            response.set_header("Last-Modified", request.method);
            response.set_content(std::string(100000, 'p'), "text/plain");
        });
        server.Get(R"(/hop/(\d+))", [](const httplib::Request& request, httplib::Response& response) {
            const int left = std::stoi(request.matches[1].str());
            // /hop/N takes N + 1 redirects to reach the page: /hop/1 leads to /hop/0 and from
            // there to /page.
            response.set_redirect(left ? "/hop/" + std::to_string(left - 1) : "/page");
        });
        server.Get("/away", [this](const httplib::Request&, httplib::Response& response) {
            // The same server under another name, so only the host's name can make the client
            // stop.
            response.set_redirect("http://localhost:" + std::to_string(port) + "/page");
        });
        server.Get("/slow", [](const httplib::Request&, httplib::Response&) {
            // Well beyond the 0.2 seconds that the test of time-outs allows.
            std::this_thread::sleep_for(std::chrono::milliseconds(700));
        });
        // Bound before the thread starts, so the port is known to the tests and to the /away
        // handler.
        port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();  // an earlier stop would be missed
    }

    void TearDown() override {
        server.stop();
        thread.join();
    }

    std::string At(const char* path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

    std::shared_ptr<Http::Transfer> Run(Http::Request request) {
        auto transfer = Http::Send(std::move(request));
        float progress = 0;
        while (!transfer->IsDone()) {
            Http::Wait(20);
            // Progress may stand still between two polls but must not fall.
            EXPECT_GE(transfer->Progress(), progress);
            progress = transfer->Progress();
        }
        return transfer;
    }
};

TEST_F(HttpTest, PostsRawBytesWithHeaders) {
    Http::Request request{Http::Method::POST, At("/echo"), {{"x-b", "2"}, {"x-a", "1"}, {"x-empty", ""}}};
    // As 7 is odd, the products modulo 256 run through every byte value, zero included. A body
    // treated as text would be damaged.
    for (int i = 0; i < 200000; i++) request.body.push_back(uint8_t(i * 7));
    const auto transfer = Run(request);
    EXPECT_EQ(transfer->Status(), 200);
    EXPECT_EQ(transfer->Body(), request.body);
    EXPECT_EQ(transfer->Progress(), 1);
    // Asked for in another spelling than the server sent, as header names ignore case.
    EXPECT_NE(transfer->FindHeader("x-ORDER")->find("x-b=2"), std::string::npos);
    EXPECT_EQ(transfer->FindHeader("x-none"), std::nullopt);
}

TEST_F(HttpTest, TellsAStatusFromNoReplyAtAll) {
    // A 404 is still a reply, so it arrives as a status. The cases below get no usable reply and
    // must end as network errors with a text.
    EXPECT_EQ(Run({Http::Method::GET, At("/missing")})->Status(), 404);
    const auto head = Run({Http::Method::HEAD, At("/page")});
    EXPECT_EQ(head->Status(), 200);
    EXPECT_EQ(head->FindHeader("last-modified"), "HEAD");
    EXPECT_TRUE(head->Body().empty());

    Http::Request tooLate{Http::Method::GET, At("/slow")};
    tooLate.timeOut = 0.2;
    Http::Request tooLarge{Http::Method::GET, At("/page")};
    // One byte less than the page has.
    tooLarge.maxSize = 99999;
    // Besides the two limits, these are a port where no server is expected, a host name that
    // cannot resolve, a scheme other than HTTP and a text that is no address.
    for (const Http::Request& request :
         {tooLate, tooLarge, Http::Request{Http::Method::GET, "http://127.0.0.1:1/"},
          Http::Request{Http::Method::GET, "http://plain.invalid/"},
          Http::Request{Http::Method::GET, "file:///etc/passwd"}, Http::Request{Http::Method::GET, "no address"}}) {
        const auto transfer = Run(request);
        EXPECT_TRUE(transfer->IsNetworkError()) << request.url;
        EXPECT_NE(transfer->Error(), "") << request.url;
    }
}

TEST_F(HttpTest, FollowsTwoRedirectsOnTheSameHost) {
    // The full size shows that the page itself was reached, after exactly two redirects.
    EXPECT_EQ(Run({Http::Method::GET, At("/hop/1")})->Body().size(), 100000u);
    // This would take three, so the third redirect is handed to the caller as it is.
    EXPECT_EQ(Run({Http::Method::GET, At("/hop/2")})->Status(), 302);
    EXPECT_EQ(Run({Http::Method::GET, At("/away")})->Status(), 302);
}

TEST_F(HttpTest, CallsBackFromUpdateUnlessAborted) {
    int calls = 0;
    const auto count = [&calls](const Http::Transfer&) { calls++; };
    const auto aborted = Http::Send({Http::Method::GET, At("/page")}, count);
    const auto refused = Http::Send({Http::Method::GET, "ftp://127.0.0.1/"}, count);
    Http::Send({Http::Method::GET, At("/page")}, count);  // goes on though nobody holds it
    // Even the address refused for its scheme must not call back from within Send. Callbacks wait
    // for Http::Wait.
    EXPECT_EQ(calls, 0);
    EXPECT_TRUE(Http::IsBusy());
    aborted->Abort();
    // A second abort must change nothing.
    aborted->Abort();
    EXPECT_TRUE(aborted->IsNetworkError());
    while (Http::IsBusy()) Http::Wait(20);
    // Of three transfers the aborted one stays silent. The refused one and the one nobody holds
    // each report once.
    EXPECT_EQ(calls, 2);
}

}  // namespace Olvo
