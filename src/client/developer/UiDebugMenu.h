/*
 * Declares a component holding a panel of debug buttons, toggles and drop-downs, and a small
 * button component that carries one tag. The two meet through static functions: other code
 * registers an action under a tag with AddAction, and RaiseCommand names the tag to be acted on.
 * Neither side needs a pointer to the other.
 */
#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class DropDown;
class Toggle;

enum class DebugTag { DISPLAY_FPS = 0, DISPLAY_MEMORY = 1, DISPLAY_DEBUG_LOG = 2 };
// The names are listed a second time by hand, so a new tag has to be added here as well as in the
// enum.
ENUM_NAMES(DebugTag, DISPLAY_FPS, DISPLAY_MEMORY, DISPLAY_DEBUG_LOG)

// The hidden menu. Each control only calls what another class offers.
class UiDebugMenu : public Component {
public:
    // The caller has to keep the returned Subscription; compilers warn where it is dropped.
    [[nodiscard]] static Subscription AddAction(DebugTag tag, std::function<void()> action);
    static void RaiseCommand(DebugTag tag);

    // Open and Close switch the whole node on and off, so the controls and their state stay in
    // memory between two openings.
    void Open() { GetNode().SetActive(true); }
    void Close() { GetNode().SetActive(false); }
    bool OnBackKeyDown();

    void Awake() override;
    void OnEnable() override;

private:
    void BindButtons();
    void BindSwitches();
    void BindChoices();
    // The flag is a non-const reference: it takes a real bool variable, not a temporary or a
    // getter's result.
    void Bind(Toggle& toggle, bool& flag);
    void TestCrash();
    void TestSystemMessage();
    void TestTalk();

    Ref<Button> closeBtn, clearUserIdBtn, clearLocalDataBtn, clashTestBtn, systemMsgTestBtn, charaTalkTestBtn;
    Ref<Button> reviewTestBtn, adTestBtn, forceSyncBtn, showFarmGridBtn, ownProfileBtn, offerwallTestBtn;
    Ref<Toggle> tutorialSkipToggle, apiDoubleRequestToggle, networkActionSplitToggle, forceNetworkErrorToggle;
    Ref<Toggle> disableNetworkManagerClearAllToggle, unlockAllCharaBookToggle, unlockAllAlbumToggle;
    Ref<Toggle> offerwallReleaseToggle;
    Ref<DropDown> linkCharaDropdown, loginBonusAddDaysDropdown, timeoutDropdown, iapDebugDropdown;
    bool crashEnable = false;
    size_t shownSystemMessages = 0;
    // crashEnable and shownSystemMessages are left out of this list and start from the values
    // given in the code.
    FIELDS(UiDebugMenu, closeBtn, clearUserIdBtn, clearLocalDataBtn, clashTestBtn, systemMsgTestBtn, charaTalkTestBtn,
           reviewTestBtn, adTestBtn, forceSyncBtn, showFarmGridBtn, ownProfileBtn, tutorialSkipToggle,
           apiDoubleRequestToggle, networkActionSplitToggle, forceNetworkErrorToggle,
           disableNetworkManagerClearAllToggle, linkCharaDropdown, timeoutDropdown, unlockAllCharaBookToggle,
           unlockAllAlbumToggle, loginBonusAddDaysDropdown, offerwallTestBtn, offerwallReleaseToggle, iapDebugDropdown)
};

// Its button raises a command.
class UiDebugCommandBtn : public Component {
public:
    void Awake() override;

private:
    DebugTag debugTag = DebugTag::DISPLAY_FPS;
    FIELDS(UiDebugCommandBtn, debugTag)
};

}  // namespace Olvo
