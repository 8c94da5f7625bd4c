#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/socket.h>

#include <list>

#include "RawClient.h"
#include "base/CompressUtil.h"
#include "base/TextOf.h"
#include "rules/api/AccountMessages.h"

namespace Olvo {

// What other programs and web pages get from a player's server.
class DoorTest : public testing::Test {
protected:
    struct Line {
        const int handle = socket(AF_INET, SOCK_STREAM, 0);

        explicit Line(int port) {
            sockaddr_in address{AF_INET, htons(uint16_t(port)), {htonl(INADDR_LOOPBACK)}};
            EXPECT_EQ(connect(handle, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
        }
        ~Line() { close(handle); }
    };

    ServerProcess server{{}, ServerProcess::Kind::REAL};
    const std::string host = TextOf("Host: 127.0.0.1:", server.Port(), "\r\n");
    const std::string ours = host + "x-kelo-client: true\r\n";

    // All that comes back.
    std::string Say(const std::string& text) const {
        const Line line(server.Port());
        send(line.handle, text.data(), text.size(), MSG_NOSIGNAL);
        shutdown(line.handle, SHUT_WR);
        std::string answer;
        char piece[4096];
        for (ssize_t got; (got = recv(line.handle, piece, sizeof piece, 0)) > 0;) answer.append(piece, size_t(got));
        return answer;
    }

    static std::string Post(const std::string& path, const std::string& headers, const std::string& body) {
        return TextOf("POST ", path, " HTTP/1.1\r\n", headers, "Content-Length: ", body.size(), "\r\n\r\n", body);
    }

    static std::string NewAccount(const std::string& headers, const std::string& query = "") {
        const std::string json = R"({"t":1766725200000})";
        const Bytes body = CompressUtil::Compress(Bytes(json.begin(), json.end()));
        return Post("/api/v1/users/create" + query, headers, std::string(body.begin(), body.end()));
    }
};

TEST_F(DoorTest, PlaysNothingButTheGamesOwnWholeCalls) {
    const std::string whole = NewAccount(ours);
    const struct {
        std::string request;
        const char* status;
    } cases[] = {
        {NewAccount(host), "403"},
        {NewAccount(ours + "Origin: http://a.example\r\n"), "403"},
        {NewAccount(TextOf("Host: a.example:", server.Port(), "\r\nx-kelo-client: true\r\n")), "403"},
        {"GET /archives/1/deco.ab HTTP/1.1\r\nHost: a.example\r\n\r\n", "403"},
        {Post("/", host + "Origin: null\r\n", whole), "403"},  // a call hidden in the body of a refused one
        {whole.substr(0, whole.size() - 1), "400"},
        {NewAccount(ours + "Content-Encoding: gzip\r\n"), "415"},
        {"POST /anywhere HTTP/1.1\r\n" + ours + "Content-Length: 9000000000\r\n\r\n", "413"},
        {"GET / HTTP/1.1\r\n" + ours + "x: " + std::string(9000, 'x') + "\r\n\r\n", "400"},
        {Post("/faults", ours, "[]"), "404"},
    };
    for (const auto& [request, status] : cases)
        EXPECT_THAT(Say(request), testing::StartsWith(TextOf("HTTP/1.1 ", status))) << request.substr(0, 150);
    RawClient player(server);
    player.Enter();
    EXPECT_EQ(player.userId, 100000012) << "the first after the neighbours";
}

TEST_F(DoorTest, NobodyHoldsItUpOrMakesItSendMuch) {
    std::list<Line> idlers;
    for (int i = 0; i < 70; i++) idlers.emplace_back(server.Port());
    EXPECT_THAT(Say(NewAccount(ours, "?sleep=-2147484")), testing::StartsWith("HTTP/1.1 200"));
    char nothing = 0;
    EXPECT_EQ(recv(idlers.front().handle, &nothing, 1, MSG_DONTWAIT), 0) << "it was hung up on";

    const std::string get = "GET /archives/1/manifest.ab HTTP/1.1\r\n" + host;
    std::string ranges = "Range: bytes=0-";
    for (int i = 0; i < 2000; i++) ranges += ",0-";
    const std::string once = Say(get + "\r\n");
    EXPECT_THAT(once, testing::StartsWith("HTTP/1.1 200"));
    EXPECT_EQ(Say(get + ranges + "\r\n\r\n").size(), once.size());
}

TEST_F(DoorTest, MakesAccountsSlowly) {
    for (int i = 0; i < 10; i++) ASSERT_THAT(Say(NewAccount(ours)), testing::StartsWith("HTTP/1.1 200"));
    EXPECT_THAT(Say(NewAccount(ours)), testing::StartsWith("HTTP/1.1 429"));
}

}  // namespace Olvo
