#pragma once
// One call to the server:
//
//     const auto api = NetworkManager::SendQueue(request);
//     co_await WaitFor(api);
//     if (api->apiResponse.IsSuccess()) ... api->responseObject

#include <optional>
#include <type_traits>

#include "base/Http.h"
#include "base/Json.h"
#include "rules/net/ApiResponse.h"
#include "rules/net/INetworkAction.h"

namespace Olvo {

class ApiCall : public INetworkAction {
public:
    ApiCall(std::string url, const ApiPath& path, std::string requestJson)
        : url(std::move(url)), path(path), requestJson(std::move(requestJson)) {}

    const std::string url;
    const ApiPath path;
    const std::string requestJson;  // made when the call was queued

    bool isCancel = false;
    std::optional<ApiResponse> apiResponse;  // none until the reply is read, and for ever after an early cancellation

    bool IsSuccess() const { return !isCancel && apiResponse && apiResponse->IsSuccess(); }
    float Progress() const { return asyncOperation ? asyncOperation->Progress() : 0; }  // of the send under way

    Routine ExecuteCoroutine(std::shared_ptr<INetworkAction> self, Str sessionId, Bytes cryptKey) override;
    bool KeepWaiting() const override { return !isDone; }
    void Cancel() override;

protected:
    virtual bool ReadObject(std::string_view json, std::string* why) = 0;
    virtual Rec<SessionData> Session() const = 0;  // of the object that was read

private:
    Bytes CreateBody(const Bytes& cryptKey) const;
    std::shared_ptr<Http::Transfer> SendWebRequest(const Str& sessionId, const Bytes& body, bool retry);
    Routine WaitTime(float sec);
    void TakeReply(const Bytes& cryptKey);

    bool isDone = false;
    std::shared_ptr<Http::Transfer> asyncOperation;
};

template <class RES>
class Api : public ApiCall {
public:
    using ApiCall::ApiCall;
    Rec<RES> responseObject;

protected:
    bool ReadObject(std::string_view json, std::string* why) override {
        if (json.empty() && std::is_same_v<RES, SessionResponse>) return true;  // brings nothing but the session
        responseObject = JsonUtil::ToObject<RES>(json, why);
        return !responseObject.IsNull();
    }
    Rec<SessionData> Session() const override { return SessionOf(responseObject); }
};

}  // namespace Olvo
