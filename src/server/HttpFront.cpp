#include "server/HttpFront.h"

#include <httplib.h>
#include <unistd.h>

#include <charconv>
#include <fstream>
#include <thread>

#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "server/Fault.h"
#include "server/Game.h"
#include "server/NoticeSite.h"

namespace Olvo::Server {

static constexpr const char* HOST = "127.0.0.1";
static constexpr int MAX_SLEEP_SEC = 120;
static constexpr size_t MAX_BODY = 4u << 20;

// A port belongs to one server: the library's own options would let a second game share it and take half the calls.
static void KeepPortAlone(socket_t socket) {
    const int yes = 1;  // a restarted server gets its port back at once
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

struct HttpFront::Parts {
    explicit Parts(const Options& options) : options(options), game(options), site(options.content + "/server/site") {}

    Options options;
    Game game;
    NoticeSite site;
    Faults faults;
    httplib::Server api;
    httplib::Server pages;
    int port = 0;
    int sitePort = 0;

    void Post(const httplib::Request& request, httplib::Response& response, const std::string& body);
    void GetArchive(const httplib::Request& request, httplib::Response& response);
    void GetPage(const httplib::Request& request, httplib::Response& response);
};

static void Sleep(int64_t milliseconds) {
    if (milliseconds > 0) std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
}

// The client is told how much will come, and then the line is cut.
static void Lose(httplib::Response& response) {
    response.set_content_provider(1000, "application/octet-stream",
                                  [](size_t, size_t, httplib::DataSink&) { return false; });
}

static int ToInt(const std::string& text) {
    int number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

void HttpFront::Parts::Post(const httplib::Request& request, httplib::Response& response, const std::string& body) {
    const std::string path = request.path.substr(1);
    const Fault fault = faults.Next(path).value_or(Fault());
    Sleep(std::min(ToInt(request.get_param_value("sleep")), MAX_SLEEP_SEC) * 1000 + fault.late);

    Game::Reply reply;
    if (fault.status) {
        reply = {fault.status, fault.errorCode, Bytes(fault.body.begin(), fault.body.end())};
    } else {
        reply = game.Answer({path, request.get_header_value("x-kelo-session-id"),
                             request.get_header_value("x-kelo-app-version"), Bytes(body.begin(), body.end())});
    }
    if (fault.lost) return Lose(response);
    if (fault.cut) reply.body.resize(reply.body.size() / 2);
    if (fault.garbled)
        for (uint8_t& byte : reply.body) byte ^= 0x5a;

    response.status = reply.status;
    response.set_header("x-kelo-master-json-version", std::to_string(game.MasterVersion() + fault.newerMaster));
    response.set_header("x-kelo-asset-bundle-version", std::to_string(game.AssetVersion() + fault.newerAssets));
    if (reply.errorCode) response.set_header("x-kelo-error-code", std::to_string(reply.errorCode));
    response.set_content(std::string(reply.body.begin(), reply.body.end()), "application/octet-stream");
}

static std::optional<std::string> ReadFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}

void HttpFront::Parts::GetArchive(const httplib::Request& request, httplib::Response& response) {
    const std::string name = request.matches[1];
    const Fault fault = faults.Next(name).value_or(Fault());
    Sleep(fault.late);
    const std::string path = game.GetArchives().FindFile(name);
    std::optional<std::string> archive = path.empty() ? std::nullopt : ReadFile(path);
    if (fault.status || !archive) {
        response.status = fault.status ? fault.status : 404;
        return;
    }
    if (fault.lost) return Lose(response);
    if (fault.cut) archive->resize(archive->size() / 2);
    if (fault.garbled) (*archive)[archive->size() / 2] ^= 0x5a;
    response.set_content(*archive, "application/octet-stream");
}

void HttpFront::Parts::GetPage(const httplib::Request& request, httplib::Response& response) {
    const std::string path = request.matches[1];
    const std::optional<NoticeSite::Page> page = site.Find(path);
    if (!page) {
        response.status = 404;
        response.set_content("Not here.", "text/plain");
        return;
    }
    response.set_header("Last-Modified", DateTimeUtil::ToHttpHeaderDate(page->modifiedAt));
    response.set_content(page->content, page->type);
}

HttpFront::HttpFront(const Options& options) : parts(std::make_unique<Parts>(options)) {
    Parts& my = *parts;
    my.api.Post(R"(/api/v1/.*)", [&my](const httplib::Request& request, httplib::Response& response,
                                       const httplib::ContentReader& read) {
        std::string body;
        read([&body](const char* data, size_t size) {
            body.append(data, size);
            return body.size() <= MAX_BODY;
        });
        if (body.size() > MAX_BODY) response.status = 413;
        else my.Post(request, response, body);
    });
    my.api.Get(R"(/archives/\d+/([a-z0-9_.]+))", [&my](const httplib::Request& request, httplib::Response& response) {
        my.GetArchive(request, response);
    });
    const std::string titlePath = MasterDataManager::Setting.GetStrValue("title_id_path");
    my.api.Get(titlePath, [](const httplib::Request&, httplib::Response& response) {
        response.set_content(R"({"titleId":0})", "application/json");
    });
    if (options.test) {
        my.api.Post("/faults", [&my](const httplib::Request& request, httplib::Response& response) {
            response.status = my.faults.Order(request.body) ? 200 : 400;
        });
    }
    my.pages.Get(
        R"(/assets/kelo-static-site/(.*))",
        [&my](const httplib::Request& request, httplib::Response& response) { my.GetPage(request, response); });
    for (httplib::Server* server : {&my.api, &my.pages}) {
        server->set_tcp_nodelay(true);
        server->set_socket_options(KeepPortAlone);
        server->set_keep_alive_max_count(1000000);
        server->set_keep_alive_timeout(30);
        server->new_task_queue = [] { return new httplib::ThreadPool(16); };
    }
}

HttpFront::~HttpFront() = default;

static bool IsFree(int port) {
    const socket_t probe = socket(AF_INET, SOCK_STREAM, 0);
    KeepPortAlone(probe);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(uint16_t(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const bool isFree = bind(probe, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0;
    close(probe);
    return isFree;
}

// Two neighbouring ports below those that outgoing connections get: a server that starts again finds them free.
static int FindFreePorts() {
    constexpr int FIRST = 12000, COUNT = 20000, TRIES = 500;
    for (int i = 0; i < TRIES; i++) {
        const int port = FIRST + (getpid() + i * 7) * 2 % COUNT;
        if (IsFree(port) && IsFree(port + 1)) return port;
    }
    return 0;
}

bool HttpFront::Open() {
    Parts& my = *parts;
    my.port = my.options.port ? my.options.port : FindFreePorts();
    my.sitePort = my.port + 1;
    if (!my.api.bind_to_port(HOST, my.port) || !my.pages.bind_to_port(HOST, my.sitePort)) {
        Log::Warning("Another program listens at the ports ", my.port, " or ", my.sitePort);
        return false;
    }
    my.game.SetAddresses(TextOf("http://", HOST, ":", my.port),
                         TextOf("http://", HOST, ":", my.sitePort, "/assets/kelo-static-site"));
    return true;
}

int HttpFront::Port() const { return parts->port; }
int HttpFront::SitePort() const { return parts->sitePort; }

void HttpFront::Run() {
    std::thread pages([this] { parts->pages.listen_after_bind(); });
    parts->api.listen_after_bind();
    pages.join();
}

}  // namespace Olvo::Server
