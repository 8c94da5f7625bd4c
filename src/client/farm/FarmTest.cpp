// The farm alone: logs in, then shows it. For looking at it: ./play --scene FarmTestScene --start grown

#include "base/Log.h"
#include "base/ScreenUtil.h"
#include "client/app/AssetBundleManager.h"
#include "client/app/PlayOptions.h"
#include "engine/assets/Archive.h"
#include "engine/draw/Surface.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/Services.h"
#include "rules/master/MasterFiles.h"
#include "rules/net/ApiResponseError.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/UrlListManager.h"
#include "rules/userdata/LocalSaveDataService.h"
#include "rules/userdata/LoginService.h"

namespace Olvo {

namespace {

// Stands in for the download step of the login, so the scene starts from local assets alone.
class Handler : public LoginHandler {
public:
    // The outcome travels through the shared flag, since a Routine hands back no value here; it is
    // set before the routine ends.
    Routine DownloadAssets(List<Rec<UserData::Asset>>, int, int, std::shared_ptr<bool> isSuccess) override {
        *isSuccess = true;
        co_return;
    }
    void OnError(const ApiResponseError& error) override { Log::Warning("login: ", error.messageKey); }
    void OnProgress(int) override {}
};

}  // namespace

class FarmTest : public Component {
public:
    void Awake() override { StartRoutine(Login()); }
    void LateUpdate() override { NetworkManager::LateUpdate(); }

private:
    Routine Login();
};

COMPONENT(FarmTest, Component);

Routine FarmTest::Login() {
    // The setup below waits one frame and then runs in order: server, tables and local asset
    // folder are all set before the login starts.
    co_await NextFrame();
    const Vec2 size = Surface::Size();
    ScreenUtil::Init(int(size.x), int(size.y), 0, 0, size.x, size.y);
    const PlayOptions& options = PlayOptions::Current();
    UrlListManager::SetCurrent({options.server, options.server});
    // Tables are read by name, and the source is in place before StartRules runs.
    MasterFiles::SetSource([](const std::string& name) { return Assets::ReadText("tables", name); });
    StartRules();
    LocalSaveDataService::Load();
    AssetBundleManager::SetLocalFolder(options.packed);
    AssetBundleManager::useLocalFile = true;
    AssetBundleManager::InitInTitleScene();
    // Declared before the service that refers to it, and kept in the coroutine's frame while the
    // login is awaited.
    Handler handler;
    LoginService login(handler);
    co_await login.Start();
    // After a failed login no farm is copied; the log holds what OnError was given.
    if (login.IsSuccess()) Copy(Template::Find("FarmWorld"));
}

}  // namespace Olvo
