#pragma once

#include <functional>
#include <optional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class GaugeProgressBlocker;
class LoginService;
class NonDraggingClickHandler;
class SceneLoad;
class Text;
class TitlePopupManager;
class UiUserIdText;
struct ApiResponseError;

// The title picture. A tap logs in and leads to the farm.
class TitleScene : public Component {
public:
    void Awake() override;
    void Start() override;
    void OnDestroy() override;

    // The login with all that belongs to it; the gauge is absent when a developer starts right in the farm.
    static Routine InitializeData(GaugeProgressBlocker* gaugeBlocker, LoginService* loginService);

private:
    void ShowUserId();
    void CreateBackground();
    void OnTap();
    void Login();  // where a phone has to ask first whether the player may be tracked, after that
    static Routine WaitForIdfaRequestDetermination(std::function<void()> then);
    void ModelChanged(bool success, const std::optional<ApiResponseError>& error);
    Routine LoadMainScene();

    Ref<UiUserIdText> userIdText;
    Ref<Text> versionText;
    Ref<TitlePopupManager> titlePopupManager;
    Ref<Node> backgroundParent;
    bool isLoading = false;
    FIELDS(TitleScene, userIdText, versionText, titlePopupManager, backgroundParent)
};

}  // namespace Olvo
