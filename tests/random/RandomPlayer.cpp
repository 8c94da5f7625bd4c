#include "tests/random/RandomPlayer.h"

#include "base/Clock.h"
#include "base/TextOf.h"
#include "client/popups/boxes/OpenBoxPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/level/LevelUpPopup.h"
#include "client/ui/UiDisabledOnTutorial.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/TextField.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

static constexpr double LONGEST_COVER = 90, LONGEST_POPUP = 600;  // seconds of game time
static constexpr int MOST_FOLLOWS = 60;                           // for one step of the tutorial

static std::string Words(Vec2 at) { return TextOf(int(at.x), " ", int(at.y)); }

// At the bare title the back key leads out of the game.
static std::string Back() {
    return Scenes::CurrentName() == "TitleScene" && !Popups::Find<UiPopupBase>() ? "wait 0" : "key back";
}

static bool IsGuided() { return TutorialService::IsProcessing() && Scenes::CurrentName() == "MainScene"; }

// By such a one the player could leave the script. Level-up and box are the player's own, like the talks between steps.
static const Node* UnlockedControl() {
    if (!IsGuided() || TutorialService::GetCustomSpecifiedId() == TutorialStep::NONE) return nullptr;
    for (const Node* root : Scene::Current().Roots())
        for (const Selectable* control : root->AllBelow<Selectable>()) {
            const Node& node = control->GetNode();
            const bool isFree = node.GetAbove<LevelUpPopup>() || node.GetAbove<OpenBoxPopup>();
            if (control->IsInteractable() && !isFree && !node.Get<UiDisabledOnTutorial>()) return &node;
        }
    return nullptr;
}

// --- Looking -------------------------------------------------------------------------------

void RandomPlayer::Look() {
    const double now = Clock::GameTime();
    targets = FindTargets();
    if (!targets.empty() || movesWithoutServer > 0) reachableAt = now;
    UiPopupBase* first = Popups::Find<UiPopupBase>();
    // The tutorial holds a popup open until the one right thing is done.
    if (!first || first != popup.Get() || TutorialService::IsProcessing()) popupSince = now;
    popup = first;
    if (IsGuided()) guidedUntil = now;
    if (!IsGuided() || step != TutorialService::GetCustomSpecifiedId()) follows = 0;
    step = TutorialService::GetCustomSpecifiedId();
    if (!first) return;
    for (const Node* node : Popups::Stack()->GetNode().Children())
        if (node->IsActive() && node->Get<UiPopupBase>()) seenPopups.insert(node->Name());
}

std::string RandomPlayer::WhyStuck() const {
    const double now = Clock::GameTime();
    if (now - reachableAt > LONGEST_COVER) return TextOf("nothing has taken a touch for ", LONGEST_COVER, " s");
    if (popup && now - popupSince > LONGEST_POPUP) return "there is no way out of " + popup->GetNode().Name();
    if (const Node* control = UnlockedControl()) return control->Name() + " needs a UiDisabledOnTutorial";
    if (follows > MOST_FOLLOWS) return TextOf("arrow and finger don't lead out of step ", int(step));
    return "";
}

// Each kind weighs the same however many there are of it, and less with each touch.
const Target& RandomPlayer::Curious() {
    std::map<std::string, int> alike;
    for (const Target& target : targets) alike[target.name]++;
    std::vector<double> weights;
    for (const Target& target : targets) weights.push_back(1.0 / alike[target.name] / (1 + touches[target.name]));
    const Target& chosen = targets[std::discrete_distribution<size_t>(weights.begin(), weights.end())(dice)];
    touches[chosen.name]++;
    return chosen;
}

// --- Moves ---------------------------------------------------------------------------------

std::string RandomPlayer::Machine() {
    return "frames " + OneOf({"0.0167", "0.0167", "0.001 0.1", "0.1"}) + "\nreplies " +
           OneOf({"0", "0", "0.1 3", "1"}) + "\nclicks " + OneOf({"0", "0", "1", "1 2"}) + "\n";
}

std::string RandomPlayer::NextMove() {
    Look();
    if (movesWithoutServer > 0 && --movesWithoutServer == 0) return "server on\n";
    if (IsGuided() && Below(8) == 0) return follows++, "follow\nwait 0.1\n";
    const int roll = Below(100);
    std::string move;
    if (TextField::Focused() && Below(3) > 0) move = Typing();
    else if (roll < 76 && !targets.empty()) move = Touch();
    else if (roll < 80) move = "tap " + Anywhere();
    else if (roll < 88) move = "drag " + Anywhere() + " " + Anywhere() + " " + OneOf({"0.1", "0.5"});
    else if (roll < 92) move = Back();
    else if (roll < 94) move = "wheel " + OneOf({"-5", "-1", "1", "3"});
    else if (roll < 98) move = TwoFingers();
    else move = Mishap();
    return move + "\nwait " + OneOf({"0", "0.1", "0.3", "0.3", "0.5", "0.5", "1.5"}) + "\n";
}

std::string RandomPlayer::Anywhere() { return Words({float(Below(1280)), float(Below(720))}); }

std::string RandomPlayer::Touch() {
    const Target& target = Curious();
    const std::string at = Words(target.at), note = "  # " + target.name;
    const int roll = Below(100);
    if (roll < 68) return "tap " + at + note;
    if (roll < 74) return "tap " + at + note + "\ntap " + at;
    if (roll < 79) return "hold " + at + " 1.8" + note;
    // Seeds go to fields, and orders to the middle of their house.
    const std::string to = Below(3) == 0 ? "640 360" : Words(targets[size_t(Below(targets.size()))].at);
    return "drag " + at + " " + to + " 0.4" + note;
}

// While one finger is on its way, something else happens.
std::string RandomPlayer::TwoFingers() {
    const auto somewhere = [this] { return targets.empty() ? Anywhere() : Words(Curious().at); };
    std::string move = "finger 1 " + somewhere() + "\nwait " + OneOf({"0", "1.8"});
    if (Below(2)) move += "\nfinger 1 " + Anywhere();
    const int roll = Below(4);
    if (roll == 0) move += "\n" + Back();
    else if (roll == 1) move += "\n" + Mishap();
    else move += "\nfinger 2 " + somewhere() + (roll == 2 ? "\nfinger 2 " + Anywhere() : "") + "\nfinger 2 up";
    return move + "\nfinger 1 " + Anywhere() + "\nfinger 1 up";
}

std::string RandomPlayer::Typing() {
    if (Below(3) == 0) return "key " + OneOf({"enter", "enter", "erase", "all"});
    return "type \"" +
           OneOf({"Sunny Hill", "123456789", "7", " ", "ひだまり農園", "<b>{0}%s\\", std::string(70, 'W')}) + "\"";
}

std::string RandomPlayer::Mishap() {
    const int roll = Below(100);
    if (roll < 50) return "clock " + OneOf({"+30", "+120", "+120", "+600", "+600", "+3600", "+86400", "-60", "-7200"});
    if (roll < 70) return "pause " + OneOf({"1", "1", "30", "30", "400", "7200"});
    if (roll < 76) return Machine() + "wait 0";
    if (roll < 92 || movesWithoutServer > 0)
        return "size " + OneOf({"1280 720", "1280 720", "1024 768", "2340 1080", "640 360", "720 1280"});
    if (roll < 96) return "server fault api/v1/sync " + OneOf({"400", "500", "503"});
    movesWithoutServer = 2 + Below(40);
    return "server off";
}

}  // namespace Olvo
