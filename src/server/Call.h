#pragma once
// One message under way.

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "base/Json.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"
#include "server/Options.h"
#include "server/Store.h"
#include "server/offers/Calendar.h"

namespace Olvo::Server {

class Archives;
class Player;

// What a call gives in place of a reply: return call.Refuse(400, 5001);
struct Refusal {
    template <class Reply>
    operator Reply() const {
        return Reply();
    }
};

class Call {
public:
    Call(Store& store, const Options& options, const Archives& archives)
        : store(store), options(options), archives(archives) {}

    Store& store;
    const Options& options;
    const Archives& archives;
    std::string site;          // address of the notice site
    std::string server;        // address of this server
    int32_t userId = 0;        // of the session; 0 without one
    std::string transferCode;  // of the session
    int64_t now = 0;           // the device's clock when the message was made
    int status = 200;
    int errorCode = 0;  // tells the client more than the status, 0: nothing
    std::string errorMessage;

    Refusal Refuse(int withStatus, int withErrorCode = 0) {
        status = withStatus;
        errorCode = withErrorCode;
        return {};
    }

    // Of requests that claim the state which results: plays them by the client's rules.
    Player* player = nullptr;

    // The player's documents. Whatever is changed in them is kept together with the reply.
    Account& Mine() const { return *account; }
    const Str& Lang() const { return account->own->lang; }
    std::shared_ptr<Account> account;
};

// Every message by its path.
class Calls {
public:
    struct Entry {
        bool isCrypt;
        std::function<std::string(Call&, std::string_view json)> answer;  // the reply's text
    };

    Calls();
    const Entry* Find(const std::string& path) const;

    // `play` does what the player did through the rules' own service, which then sends the request itself; when it
    // sends none, the request is refused. Without `play`, `answer` does everything itself.
    template <class Request>
    void On(typename Request::Response (*answer)(Call&, const Request&), void (*play)(const Request&) = nullptr) {
        if (play) On(answer, [play](Call&, const Request& request) { play(request); });
        else On(answer, std::function<void(Call&, const Request&)>());
    }

    // The same for a `play` that needs more than the player's own documents.
    template <class Request>
    void On(typename Request::Response (*answer)(Call&, const Request&),
            std::type_identity_t<std::function<void(Call&, const Request&)>> play) {
        Add(Request::PATH, [answer, play](Call& call, std::string_view json) -> std::string {
            const Rec<Request> request = JsonUtil::ToObject<Request>(json);
            if (!request || !Begin(call, *request) || !HasSoundTimes(*request)) {
                call.Refuse(400);
                return {};
            }
            typename Request::Response reply;
            const auto finish = [&](Str* claim, std::string_view sent) {
                if constexpr (requires { request->updatedStatus; }) {
                    if (!sent.empty()) *claim = JsonUtil::ToObject<Request>(sent)->updatedStatus;
                }
                reply = answer(call, *request);
                return call.status == 200 ? JsonUtil::ToJson(reply) : std::string();
            };
            Str claimed;
            if constexpr (requires { request->updatedStatus; }) claimed = request->updatedStatus;
            if (play)
                Play(
                    call, Request::PATH.Path, claimed, [&] { play(call, *request); }, finish);
            else if (requires { request->updatedStatus; }) Play(call, Request::PATH.Path, claimed, nullptr, finish);
            else reply = answer(call, *request);
            if (call.status != 200) return {};
            if constexpr (ISessionResponse<typename Request::Response>)
                reply.session = Rec<SessionData>::New(call.store.RenewSession(call.userId, call.transferCode));
            return JsonUtil::ToJson(reply);
        });
    }

    void Add(const ApiPath& path, std::function<std::string(Call&, std::string_view)> answer);

private:
    // Nobody speaks for another player.
    static bool Begin(Call& call, const AbstractApi& request) {
        call.now = request.t;
        return request.t > 0 && request.t < Calendar::END_OF_TIME;
    }
    static bool Begin(Call& call, const AbstractUserIdApi& request) {
        return Begin(call, static_cast<const AbstractApi&>(request)) &&
               (call.userId == 0 || request.userId == call.userId);
    }

    // Some are kept, and shown to other players. All 64-bit members of requests are times.
    struct TimeCheck {
        const void* request;
        bool isSound = true;

        template <class Member>
        void Add(const char*, size_t offset) {
            if constexpr (std::is_same_v<Member, int64_t>) {
                const int64_t time = *reinterpret_cast<const int64_t*>(static_cast<const char*>(request) + offset);
                isSound = isSound && time >= 0 && time < Calendar::END_OF_TIME;
            }
        }
    };
    template <class Request>
    static bool HasSoundTimes(const Request& request) {
        TimeCheck check{&request};
        Request::EachField(check);
        return check.isSound;
    }

    using Answer = std::function<std::string(Str* claim, std::string_view sent)>;  // gives the reply's text
    static void Play(Call& call, const char* path, const Str& claimed, const std::function<void()>& play,
                     const Answer& answer);

    std::map<std::string, Entry, std::less<>> entries;
};

// A file of `calls/` brings its messages by one static line: `static Answers shopCalls([](Calls& calls) { ... });`
class Answers {
public:
    explicit Answers(void (*add)(Calls&));
};

}  // namespace Olvo::Server
