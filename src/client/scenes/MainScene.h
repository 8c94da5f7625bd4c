#pragma once

#include "base/Fields.h"
#include "client/scenes/BaseScene.h"

namespace Olvo {

class FarmUi;
class LevelButton;
class MainPopupManager;
class MainUi;
class Template;
class TimeoutAndNotificationScheduler;
class TutorialLayer;
struct ApiResponseError;

// The farm's scene: brings up the farm, lets the timed services run, and shows what is to be told at the start.
class MainScene : public BaseScene<MainScene> {
public:
    // Null while another scene is shown.
    static MainPopupManager* GetMainPopupManager();

    bool IsSettled() const { return isSettled; }  // the farm stands, and all that the start had to tell is told

    void Init() override;
    void Update() override;
    void OnDestroy() override;

private:
    void InitUiEvent();
    void InitBackHandler();
    void OnFarmReady();
    void ReturnFromFishing();
    void OnNetworkError(const ApiResponseError& error);
    Routine DoTutorial();
    Routine ShowPopupCoro();
    Routine TellWhatIsNew();
    Routine ShowNoticeWebViewOnStartUp();
    static Routine LoadLoginBonus();
    static Routine ShowOfferwallAnnounce1();
    Routine StartCharaTalk();

    const Template* farmTemplate = nullptr;
    Ref<MainUi> mainUi;
    Ref<LevelButton> levelButton;
    Ref<FarmUi> farmUi;
    Ref<MainPopupManager> mainPopupManager;
    Ref<TutorialLayer> tutorialLayer;
    Ref<TimeoutAndNotificationScheduler> timeoutAndNotificationScheduler;
    bool isRunning = false;  // the farm stands
    bool isSettled = false;
    bool isFirstDay = false;  // the tutorial was played in this scene
    FIELDS(MainScene, farmTemplate, mainUi, levelButton, farmUi, mainPopupManager, tutorialLayer,
           timeoutAndNotificationScheduler)
};

}  // namespace Olvo
