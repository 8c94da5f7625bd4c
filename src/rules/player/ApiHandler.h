#pragma once
// The services' one way to the server. While the first-play tutorial runs nothing is sent: a request succeeds at once
// without a reply, an action is dropped.
//
//     Net::Api::OrderCancelApi api;
//     api.orderId = slot;
//     ApiHandler::SendQueue(api, [](const Rec<Net::Api::OrderApiResponse>& reply) { ... });
//
// The success callback takes the reply or nothing. It accepts an absent reply, which reads like a fresh record.

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/Json.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/AbstractBatchAction.h"

namespace Olvo {

template <class Reply>
class OnSuccess {
public:
    OnSuccess(std::nullptr_t = nullptr) {}
    template <std::invocable<const Rec<Reply>&> F>
    OnSuccess(F callback) : callback(std::move(callback)) {}
    template <std::invocable<> F>
    OnSuccess(F callback) : callback([callback = std::move(callback)](const Rec<Reply>&) mutable { callback(); }) {}

    void operator()(const Rec<Reply>& reply) const {
        if (callback) callback(reply);
    }

private:
    std::function<void(const Rec<Reply>&)> callback;
};

enum class Blocker { NONE, SHOWN };  // whether the screen is covered until the reply is there

class ApiHandler {
public:
    static constexpr float MIN_BLOCK_TIME = 0.5f;  // seconds for which a blocker stays at least
    static constexpr int STATUS_CONFLICT = 409;
    static constexpr int STATUS_BAD_REQUEST = 400;

    // True when the caller has dealt with the code itself; else the common error shows.
    using ErrorFilter = std::function<bool(int code)>;

    // A request whose types are forgotten.
    class Call {
    public:
        virtual ~Call() = default;
        virtual const ApiPath& GetPath() const = 0;
        virtual std::string CreateJson() = 0;  // stamps it: once, when it is queued
        virtual bool ReadReply(std::string_view json, std::string* why) = 0;
        virtual Rec<SessionData> Session() const = 0;  // of that reply
        virtual void Succeed() = 0;                    // with the reply that was read

        ErrorFilter onError;
        bool showBlocker = false;
    };

    class INetworkHandler {
    public:
        virtual ~INetworkHandler() = default;
        virtual void SendQueue(std::shared_ptr<Call> call) = 0;
        virtual void BatchUpdate(BatchUpdateType batchType, BatchActionValue action) = 0;
    };

    // Empty until the main scene starts for the first time; the server puts in one of its own.
    static void SetInstance(std::unique_ptr<INetworkHandler> handler);

    template <class Request>
    static void SendQueue(Request api, OnSuccess<typename Request::Response> onSuccess = nullptr,
                          ErrorFilter onError = nullptr, Blocker blocker = Blocker::NONE) {
        if (!IsOnline()) return onSuccess(nullptr);
        auto call = std::make_shared<TypedCall<Request>>(std::move(api), std::move(onSuccess));
        call->onError = std::move(onError);
        call->showBlocker = blocker == Blocker::SHOWN;
        Send(call);
    }

    template <class Request>
    static void SendQueue(Request api, OnSuccess<typename Request::Response> onSuccess, Blocker blocker) {
        SendQueue(std::move(api), std::move(onSuccess), nullptr, blocker);
    }

    template <class Action>
    static void BatchUpdate(Action action) {
        if (!IsOnline()) return;
        action.BeforeCreateJson();
        Add(action.GetBatchType(), {action.type, JsonUtil::ToJson(action)});
    }

private:
    template <class Request>
    class TypedCall : public Call {
    public:
        using Reply = typename Request::Response;
        TypedCall(Request api, OnSuccess<Reply> onSuccess) : api(std::move(api)), onSuccess(std::move(onSuccess)) {}
        const ApiPath& GetPath() const override { return Request::PATH; }
        std::string CreateJson() override {
            api.BeforeCreateJson();
            return JsonUtil::ToJson(api);
        }
        bool ReadReply(std::string_view json, std::string* why) override {
            if (json.empty() && std::is_same_v<Reply, SessionResponse>) return true;
            reply = JsonUtil::ToObject<Reply>(json, why);
            return !reply.IsNull();
        }
        Rec<SessionData> Session() const override { return SessionOf(reply); }
        void Succeed() override { onSuccess(reply); }

    private:
        Request api;
        OnSuccess<Reply> onSuccess;
        Rec<Reply> reply;
    };

    static bool IsOnline();
    static void Send(const std::shared_ptr<Call>& call);
    static void Add(BatchUpdateType batchType, BatchActionValue action);
};

}  // namespace Olvo
