// The kinds of rows that a script can have. Their numbers stand at the end.

#include "client/tutorial/TutorialPhases.h"

#include <map>

#include "client/farm/CameraController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/talk/WaitForCharaTalk.h"
#include "client/talk/WaitForPrintMessage.h"
#include "client/tutorial/CustomTutorialPhaseProcess.h"
#include "client/tutorial/TutorialLayer.h"
#include "client/tutorial/TutorialSteps.h"
#include "rules/master/MasterRecords.h"

namespace Olvo {

namespace {

// --- On the farm ---------------------------------------------------------------------------

class SetCharacterPositionPhase : public TutorialPhase {
    // Needs a player farm to exist already, as do the other farm rows. Here specified_id names the
    // character; in talk, message and custom rows it names a group or a step.
    void Start(TutorialLayer&, const Master::Tutorial& row) override {
        CharacterManager* characters = FarmManager::PlayerFarm()->CharacterMgr();
        // Brings the characters back if an earlier CharacterHidePhase row switched them off.
        characters->SetCharacterActive(true);
        characters->SetCharacterPosition(row.specified_id, {row.x, row.y}, row.flip != 0);
    }
};

// Switches off the characters as a whole; the row's own fields are not used.
class CharacterHidePhase : public TutorialPhase {
    void Start(TutorialLayer&, const Master::Tutorial&) override {
        FarmManager::PlayerFarm()->CharacterMgr()->SetCharacterActive(false);
    }
};

// Jumps to the cell at once, so the row is over in the same call; CameraMovePhase is the one that
// takes time.
class SetCameraPositionPhase : public TutorialPhase {
    void Start(TutorialLayer&, const Master::Tutorial& row) override {
        PlayerFarm* farm = FarmManager::PlayerFarm();
        farm->TutorialCell = Cell{row.x, row.y};
        farm->CameraCtrl()->SetCameraPosition({row.x, row.y});
    }
};

class CameraMovePhase : public TutorialCoroutinePhase {
    Routine Update() override {
        PlayerFarm* farm = FarmManager::PlayerFarm();
        const Cell cell{tutorial->x, tutorial->y};
        // Set before the move starts, so TutorialCell already names the goal while the camera is
        // still on its way.
        farm->TutorialCell = cell;
        const TweenRef move = farm->CameraCtrl()->DoMove(cell, float(tutorial->workInt), 0);
        // Keeps the phase open until the camera has arrived, so IsEnd turns true only then.
        co_await WaitFor(move);
    }
};

// --- Over it -------------------------------------------------------------------------------

class CharaTalkPhase : public TutorialCoroutinePhase {
    // Nobody talks before the icons of the last step have landed.
    Routine Update() override {
        // Keeps the player from touching the game while the icons are still flying; it is lifted
        // before the talk, which needs taps.
        tutorialLayer->SetBlockerActive(true);
        while (MoveIconLayer::IsFlying()) co_await NextFrame();
        tutorialLayer->SetBlockerActive(false);
        // In this kind of row workInt is the number of a FadeType.
        const auto fadeType = WaitForCharaTalk::FadeType(tutorial->workInt);
        // Leaves endPlayBgm at its default, so BgmType::MAIN follows the talk. Unlike PlayStory,
        // this doesn't mark the talk as read.
        const auto talk = std::make_shared<WaitForCharaTalk>(tutorial->specified_id, fadeType);
        co_await WaitFor(talk);
    }
};

// Shows the message group named by specified_id and ends with its popup.
class SystemMessagePhase : public TutorialCoroutinePhase {
    Routine Update() override {
        const auto message = std::make_shared<WaitForPrintMessage>(tutorial->specified_id);
        co_await WaitFor(message);
    }
};

class ScreeenFadeInPhase : public TutorialCoroutinePhase {
    // Hands the layer's routine on as its own; Run waits for it, so the phase lasts as long as the
    // fade.
    Routine Update() override { return tutorialLayer->FadeIn(); }
};

class ScreeenFadeOutPhase : public TutorialCoroutinePhase {
    Routine Update() override { return tutorialLayer->FadeOut(); }
};

// --- The player's turn ---------------------------------------------------------------------

class CustomPhase : public TutorialCoroutinePhase {
    // A pause after the step is done; it counts as part of the phase, so IsEnd stays false for
    // that half second.
    static constexpr float TUTORIAL_WAIT_SECONDS = 0.5f;

    // Called by PhaseStart before Update runs, which relies on tutorialProcess being there. The
    // phase owns the step and hands out a bare pointer, so that pointer must not be used after the
    // phase is gone.
    CustomTutorialPhaseProcess* CreateTutrialPhaseProcess() override {
        tutorialProcess = TutorialSteps::Create(TutorialStep(tutorial->specified_id));
        tutorialProcess->Init(*tutorialLayer, *tutorial);
        return tutorialProcess.get();
    }

    Routine Update() override {
        // A step without a hint gives null here, and the hint line is left alone.
        if (const char* hint = TutorialSteps::HintOf(tutorialProcess->SpecifiedId())) tutorialLayer->ShowHint(hint);
        // Comes back once the step's own routine has ended; the hint goes first, then the pause
        // begins.
        co_await tutorialProcess->PhaseUpdate();
        tutorialLayer->HideHint();
        co_await Seconds(TUTORIAL_WAIT_SECONDS);
    }

    std::unique_ptr<CustomTutorialPhaseProcess> tutorialProcess;
};

// Gives every kind of phase a maker with the same signature, so that all fit into one table of
// function pointers.
template <class Phase>
std::unique_ptr<ITutorialPhase> NewPhase() {
    return std::make_unique<Phase>();
}

}  // namespace

// The caller owns the result and must be ready for null: 502 gives a CameraMovePhase, while 503 is
// not in the table and gives nullptr.
std::unique_ptr<ITutorialPhase> TutorialPhases::Create(int actionType) {
    // Built once, at the first call. It holds makers and not phases, because isEnd is never reset
    // and each row therefore needs a new object.
    static const std::map<int, std::unique_ptr<ITutorialPhase> (*)()> phaseDict = {
        {101, NewPhase<SetCharacterPositionPhase>},
        {199, NewPhase<CharacterHidePhase>},
        {201, NewPhase<CharaTalkPhase>},
        {202, NewPhase<SystemMessagePhase>},
        {301, NewPhase<ScreeenFadeInPhase>},
        {302, NewPhase<ScreeenFadeOutPhase>},
        {501, NewPhase<SetCameraPositionPhase>},
        {502, NewPhase<CameraMovePhase>},
        {9999, NewPhase<CustomPhase>},
    };
    const auto found = phaseDict.find(actionType);
    return found == phaseDict.end() ? nullptr : found->second();
}

}  // namespace Olvo
