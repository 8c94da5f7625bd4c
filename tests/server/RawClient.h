#pragma once
// Speaks the server's envelope without the game's own queue, so that a test decides what is sent and when.

#include <memory>
#include <string>

#include "ServerProcess.h"
#include "base/Http.h"
#include "base/Json.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"

namespace Olvo {

class RawClient {
public:
    explicit RawClient(const ServerProcess& server) : server(server) {}

    struct Sent {
        std::string path;
        std::string sessionId;
        Bytes key, body;
        bool isCrypt;
    };

    // An account with its first session.
    void Enter();

    template <class Request>
    Sent Pack(Request request) {
        request.t = now++;
        if constexpr (requires { request.userId; })
            if (request.userId == 0) request.userId = userId;
        return PackText(Request::PATH, JsonUtil::ToJson(request));
    }

    // Null when the status is not 200 or the reply cannot be read; `status` and `errorCode` then tell.
    template <class Request>
    Rec<typename Request::Response> Call(Request request) {
        return Open<Request>(Post(last = Pack(std::move(request))));
    }

    template <class Request>
    Rec<typename Request::Response> Open(const std::shared_ptr<Http::Transfer>& transfer) {
        const auto reply = JsonUtil::ToObject<typename Request::Response>(Unpack(*transfer));
        if constexpr (ISessionResponse<typename Request::Response>)
            if (reply && reply->session) Adopt(*reply->session);
        return reply;
    }

    std::shared_ptr<Http::Transfer> Post(const Sent& sent);
    std::string Unpack(const Http::Transfer& transfer);  // the reply's text
    void Adopt(const SessionData& session);

    const ServerProcess& server;
    int32_t userId = 0;
    std::string uuid;
    std::string sessionId;
    Bytes key;
    int64_t now = 1766725200000;  // a Friday
    int status = 0, errorCode = 0;
    Sent last;  // as it went out, to be sent again

private:
    Sent PackText(const ApiPath& path, const std::string& json) const;
};

}  // namespace Olvo
