/*
 * Puts two HTTP servers before the game: one for its calls and archives, one for the notice pages.
 * A call passes through Post, which asks Faults for trouble ordered for its path, hands the
 * message to Game and then spoils the reply if the fault says so. Archives and pages take the same
 * way without Game::Answer. The handlers run on the servers' threads and share one Parts, so Parts
 * and the game have to live as long as those threads do.
 */
#include "server/HttpFront.h"

#include <algorithm>
#include <charconv>
#include <thread>

#include "base/DateTimeUtil.h"
#include "base/Files.h"
#include "base/TextOf.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiConstants.h"
#include "server/Fault.h"
#include "server/Game.h"
#include "server/GuardedServer.h"
#include "server/NoticeSite.h"

namespace Olvo::Server {

namespace Header = ApiConstants::HeaderName;

static constexpr int MAX_SLEEP_SEC = 120;

struct HttpFront::Parts {
    Parts(const Options& options, Game& game) : options(options), game(game), site(options.content + "/server/site") {}

    Options options;
    Game& game;
    NoticeSite site;
    Faults faults;
    GuardedServer api;
    GuardedServer pages;

    void Post(const httplib::Request& request, httplib::Response& response);
    void GetArchive(const httplib::Request& request, httplib::Response& response);
    void GetPage(const httplib::Request& request, httplib::Response& response);
};

// Each request sleeps on its own thread and before Game takes its lock, so a slow one holds up no
// other message.
static void Sleep(int64_t milliseconds) {
    if (milliseconds > 0) std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
}

// The client is told how much will come, and then the line is cut.
static void Lose(httplib::Response& response) {
    response.set_content_provider(1000, "application/octet-stream",
                                  [](size_t, size_t, httplib::DataSink&) { return false; });
}

template <class Number>
static Number Read(const std::string& text) {
    // Stays 0 when the text is empty, holds no number or one too large, which the callers take as
    // no sleep and as a device time that wasn't told.
    Number number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

void HttpFront::Parts::Post(const httplib::Request& request, httplib::Response& response) {
    if (!request.has_header(Header::CLIENT)) {  // no web page may send it
        response.status = 403;
        return;
    }
    const std::string& body = request.body;
    // Without the leading slash, as the calls and the faults name their paths: "/api/v1/login"
    // becomes "api/v1/login".
    const std::string path = request.path.substr(1);
    const Fault fault = faults.Next(path).value_or(Fault());
    if (options.test || options.maySleep)
        Sleep(std::clamp(Read<int>(request.get_param_value("sleep")), 0, MAX_SLEEP_SEC) * 1000);
    Sleep(fault.late);

    Game::Reply reply;
    // A fault with a status stands in for the game, which never sees the message. The other kinds
    // let it be answered first and spoil only what goes back.
    if (fault.status) {
        reply = {fault.status, fault.errorCode, Bytes(fault.body.begin(), fault.body.end())};
    } else {
        reply = game.Answer({path, request.get_header_value(Header::SESSION_ID),
                             request.get_header_value(Header::APP_VERSION), Bytes(body.begin(), body.end()),
                             Read<int64_t>(request.get_header_value(Header::DEVICE_TIME))});
    }
    // By now the game has committed its changes, so this is the case in which the client sends the
    // same bytes again and gets the kept reply.
    if (fault.lost) return Lose(response);
    if (fault.cut) reply.body.resize(reply.body.size() / 2);
    if (fault.garbled)
        for (uint8_t& byte : reply.body) byte ^= 0x5a;

    response.status = reply.status;
    // Read after the answer, for it may be this message that opened the store and set the
    // versions. Game's lock is no longer held here, which is why both are atomic.
    response.set_header(Header::MASTER_JSON_VERSION, std::to_string(game.MasterVersion() + fault.newerMaster));
    response.set_header(Header::ASSET_BUNDLE_VERSION, std::to_string(game.AssetVersion() + fault.newerAssets));
    if (reply.errorCode) response.set_header(Header::ERROR_CODE, std::to_string(reply.errorCode));
    response.set_content(std::string(reply.body.begin(), reply.body.end()), "application/octet-stream");
}

void HttpFront::Parts::GetArchive(const httplib::Request& request, httplib::Response& response) {
    // The number in the address is matched but not used; the name alone finds the archive and its
    // faults.
    const std::string name = request.matches[1];
    const Fault fault = faults.Next(name).value_or(Fault());
    Sleep(fault.late);
    const std::string path = game.GetArchives().FindFile(name);
    std::optional<std::string> archive = path.empty() ? std::nullopt : Files::Read(path);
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
    const bool mayFail = path.starts_with("misc/event/") || path.starts_with("notice/");
    // A fault names the folder and not the page: "misc/event/bg/1.png" asks for "misc/event/bg".
    // Pages outside the two folders don't ask at all, so they use up no hit of a "*" fault. Only
    // status and newerMaster count for pages.
    const Fault fault = mayFail ? faults.Next(path.substr(0, path.rfind('/'))).value_or(Fault()) : Fault();
    if (!page || fault.status) {
        response.status = fault.status ? fault.status : 404;
        response.set_content("Not here.", "text/plain");
        return;
    }
    // The page's time is in milliseconds, the fault's in seconds: 5 makes the page 5000 ms
    // younger.
    response.set_header("Last-Modified", DateTimeUtil::ToHttpHeaderDate(page->modifiedAt + fault.newerMaster * 1000));
    response.set_content(page->content, page->type);
}

HttpFront::HttpFront(const Options& options, Game& game) : parts(std::make_unique<Parts>(options, game)) {
    Parts& my = *parts;
    my.api.Post(R"(/api/v1/.*)",
                [&my](const httplib::Request& request, httplib::Response& response) { my.Post(request, response); });
    my.api.Get(R"(/archives/\d+/([a-z0-9_.]+))", [&my](const httplib::Request& request, httplib::Response& response) {
        my.GetArchive(request, response);
    });
    const std::string titlePath = MasterDataManager::Setting.GetStrValue("title_id_path");
    my.api.Get(titlePath, [](const httplib::Request&, httplib::Response& response) {
        response.set_content(R"({"titleId":0})", "application/json");
    });
    // Without --test the address isn't there, the list of faults stays empty and no request meets
    // one.
    if (options.test) {
        my.api.Post("/faults", [&my](const httplib::Request& request, httplib::Response& response) {
            response.status = my.faults.Order(request.body) ? 200 : 400;
        });
    }
    my.pages.Get(
        R"(/assets/kelo-static-site/(.*))",
        [&my](const httplib::Request& request, httplib::Response& response) { my.GetPage(request, response); });
}

// Defined here because the unique_ptr needs the whole of Parts to delete it, and the header only
// declares it.
HttpFront::~HttpFront() = default;

void HttpFront::Serve(Loopback::Doors doors) {
    const auto address = [](int door) { return TextOf("http://", Loopback::HOST, ":", Loopback::PortOf(door)); };
    // Before the threads start, since Game reads the addresses while it answers and SetAddresses
    // takes no lock.
    parts->game.SetAddresses(address(doors.api), address(doors.site) + "/assets/kelo-static-site");
    std::thread(&GuardedServer::Serve, &parts->api, doors.api).detach();
    std::thread(&GuardedServer::Serve, &parts->pages, doors.site).detach();
}

}  // namespace Olvo::Server
