#include "UiTest.h"

#include <httplib.h>

#include <thread>

#include "base/Http.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/WebViewPopup.h"
#include "engine/Drive.h"
#include "engine/device/Browser.h"
#include "engine/draw/Text.h"

namespace Olvo {

class WebPopupTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        site.set_keep_alive_max_count(1);
        site.Get(".*", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.path.ends_with("more.html") ? "<h1>More</h1>" : R"html(
                <p><a href="https://example.com/a?b=1">elsewhere</a></p>
                <p><a href="kelohttps://example.com/c">not ours</a></p>
                <p><a href="file:///etc/passwd">no page</a></p>
                <p><a href="more.html">more</a></p>)html",
                                 "text/html");
        });
        const int port = site.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { site.listen_after_bind(); });
        UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", port - 1));
    }

    void TearDown() override {
        site.stop();
        thread.join();
    }

    void Settle() {
        for (int i = 0; i < 30; i++) {
            while (Http::IsBusy()) Http::Wait(20);
            Frames(1);
        }
    }

    httplib::Server site;
    std::thread thread;
};

TEST_F(WebPopupTest, OwnPagesOpenInsideAndOthersInTheBrowserWithoutThePlayersId) {
    std::vector<std::string> opened;
    Browser::Instead = [&opened](const std::string& url) { opened.push_back(url); };
    int firstLoads = 0;
    Popups::Show<WebViewPopup>(UrlListManager::WebViewUrl::NOTICE, "", [&firstLoads] { firstLoads++; });
    Settle();
    for (const char* link : {"PageLink[0]", "PageLink[1]", "PageLink[2]", "PageLink[3]"}) {
        ASSERT_TRUE(Drive::Find(link)) << link;
        Tap(*Drive::Find(link));
        Settle();
    }
    EXPECT_EQ(opened, (std::vector<std::string>{"https://example.com/a?b=1", "https://example.com/c"}));
    ASSERT_TRUE(Drive::Find("PageHeading"));
    EXPECT_EQ(Drive::Find("PageHeading")->GetBelow<Text>(true)->GetText(), "More");
    EXPECT_EQ(firstLoads, 1);
}

}  // namespace Olvo
