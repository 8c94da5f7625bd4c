#pragma once
// The login: account, session, documents, asset list, archives. One object for each attempt:
//
//     LoginService login(handler);
//     co_await login.Start();
//     if (!login.IsSuccess()) ...          // the handler has shown why

#include <memory>

#include "base/Routine.h"
#include "rules/net/Api.h"
#include "rules/records/Asset.h"

namespace Olvo {

struct ApiResponseError;

class LoginHandler {
public:
    virtual ~LoginHandler() = default;

    // Fetches the archives, showing progress from `startPercent` on, and sets what became of it.
    virtual Routine DownloadAssets(List<Rec<UserData::Asset>> assetList, int assetBundleVersion, int startPercent,
                                   std::shared_ptr<bool> isSuccess) = 0;
    virtual void OnError(const ApiResponseError& error) = 0;
    virtual void OnUnknownAccount(const ApiResponseError& error) { OnError(error); }  // trying again won't help
    virtual void OnProgress(int percent) = 0;
};

class LoginService {
public:
    explicit LoginService(LoginHandler& handler) : handler(handler) {}
    LoginService(const LoginService&) = delete;

    Routine Start();
    Routine DownLoadAsset(int startPercent);  // after Start has succeeded
    bool IsSuccess() const { return isSuccess; }

private:
    Routine Step(std::shared_ptr<ApiCall> call, int target, std::shared_ptr<bool> succeeded);
    Routine CreateUser(std::shared_ptr<bool> succeeded);
    Routine KeepAccount(std::shared_ptr<bool> succeeded);
    Routine OpenSession(std::shared_ptr<bool> succeeded);
    Routine LoadDocuments(std::shared_ptr<bool> succeeded);
    template <class Document>
    bool Apply(const Rec<Document>& document, void (*apply)(const Rec<Document>&));
    void Fail();

    LoginHandler& handler;
    bool isSuccess = false;
    int basePercent = 0;
    List<Rec<UserData::Asset>> assetList;
    int assetBundleVersion = 0;
};

}  // namespace Olvo
