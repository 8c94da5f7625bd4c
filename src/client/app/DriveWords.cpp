#include "client/app/DriveWords.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>

#include <unistd.h>

#include "base/Clock.h"
#include "base/Http.h"
#include "base/Random.h"
#include "base/TextOf.h"
#include "client/app/LocalServer.h"
#include "client/app/PlayOptions.h"
#include "client/popups/kit/Popups.h"
#include "client/scenes/MainScene.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "engine/Drive.h"
#include "engine/device/PhoneCalls.h"
#include "engine/device/TestStore.h"
#include "engine/device/TrackingPermission.h"
#include "engine/draw/Surface.h"
#include "engine/ui/Button.h"
#include "rules/net/NetworkManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

static Drive::Step WaitIdle(const Drive::Words&) {
    if (!NetworkManager::IsIdle()) return {false, "a request is under way"};
    if (BlockLayer::IsBlocking() || BlockLayer::OnBackKeyDown()) return {false, "the screen is covered"};
    return {};
}

// Goes from wherever the start is to a farm that takes touches: taps the title, agrees to the download, and closes what
// the start has to tell. A tutorial is left to the drive.
static Drive::Step WaitFarm(const Drive::Words&) {
    UiPopupBase* popup = Popups::Find<UiPopupBase>();
    if (const MainScene* scene = MainScene::Instance()) {
        if (TutorialService::IsProcessing()) return {};
        if (!popup) return scene->IsSettled() ? WaitIdle({}) : Drive::Step{false, "the start is not over"};
        if (!scene->IsSettled()) popup->Close();
        return {false, popup->GetNode().Name() + " is shown"};
    }
    if (Node* download = Drive::Find("TextCancelPopup/button")) download->Get<Button>()->Click();
    else if (Node* title = popup ? nullptr : Drive::Find("titleBackground"))
        title->GetBelow<NonDraggingClickHandler>()->OnClick.Raise();
    return {false, "the farm's scene has not come"};
}

static Drive::Step Server(LocalServer& server, const Drive::Words& arguments) {
    const PlayOptions& options = PlayOptions::Current();
    if (arguments.size() == 1 && arguments[0] == "off") {
        server.Stop();
        return {};
    }
    if (arguments.size() == 1 && arguments[0] == "kill") {
        server.Kill();
        return {};
    }
    if (arguments.size() == 1 && arguments[0] == "on") {
        if (!server.Start(options)) return {false, "it does not start"};
        UseServer(options.server, server.SitePort());
        return {};
    }
    if (arguments.size() < 3 || arguments.size() > 4 || arguments[0] != "fault")
        return {false, "server off, on, kill, or fault PATH STATUS [CODE]"};
    const std::string code = arguments.size() == 4 ? arguments[3] : "0";
    const std::string effect = arguments[2] == "newer" ? "\"newerMaster\":1" : TextOf("\"status\":", arguments[2]);
    Http::Request request{Http::Method::POST, options.server + "/faults"};
    const std::string fault = TextOf("[{\"path\":\"", arguments[1], "\",", effect, ",\"errorCode\":", code, "}]");
    request.body = Bytes(fault.begin(), fault.end());
    Http::Send(request);  // simulated clocks wait for it
    return {};
}

// As a terminal does it: to all of the game's process group, but only when that is its own.
static Drive::Step Interrupt(const Drive::Words&) {
    kill(getpgrp() == getpid() ? 0 : getpid(), SIGINT);
    return {};
}

static Drive::Step Resize(const Drive::Words& arguments) {
    if (arguments.size() != 2) return {false, "size WIDTH HEIGHT"};
    Surface::Resize(std::max(1, std::atoi(arguments[0].c_str())), std::max(1, std::atoi(arguments[1].c_str())));
    return {};
}

static Drive::Step SeedDraws(const Drive::Words& arguments) {
    if (arguments.size() != 1) return {false, "seed NUMBER"};
    Random::Seed(std::strtoull(arguments[0].c_str(), nullptr, 10));
    return {};
}

static Drive::Step SetDate(const Drive::Words& arguments) {
    using namespace std::chrono;
    int y = 0;
    unsigned m = 0, d = 0;
    if (arguments.size() != 1 || std::sscanf(arguments[0].c_str(), "%4d-%2u-%2u", &y, &m, &d) != 3)
        return {false, "date YEAR-MONTH-DAY"};
    const milliseconds noon = sys_days(year(y) / month(m) / day(d)).time_since_epoch() + hours(12);
    Clock::MoveDeviceClock(noon.count() - Clock::DeviceNow());
    return {};
}

static Drive::Step TellStore(const Drive::Words& arguments) {
    const std::string word = arguments.size() == 1 ? arguments[0] : "";
    if (word == "refuse") TestStore::nextAnswer = TestStore::Answer::REFUSE;
    else if (word == "cancel") TestStore::nextAnswer = TestStore::Answer::CANCEL;
    else if (word == "late") TestStore::nextAnswer = TestStore::Answer::LATE;
    else if (word == "on" || word == "off") TestStore::isReachable = word == "on";
    else return {false, "store refuse, cancel, late, off or on"};
    return {};
}

// A phone that asks whether the player may be tracked, and the player's answer.
static Drive::Step AnswerTracking(const Drive::Words& arguments) {
    struct Phone : TrackingPermission {
        Status GetStatus() const override { return status; }
        void Request() override { status = answer; }
        Status status = Status::UNDETERMINED, answer = Status::DENIED;
    };
    const std::string word = arguments.size() == 1 ? arguments[0] : "";
    if (word != "allow" && word != "refuse") return {false, "tracking allow or refuse"};
    auto phone = std::make_unique<Phone>();
    if (word == "allow") phone->answer = TrackingPermission::Status::AUTHORIZED;
    TrackingPermission::Use(std::move(phone));
    return {};
}

// Whether a service of phones has been asked for something with these words, since the last such step.
static Drive::Step CheckAsked(const Drive::Words& arguments, bool isExpected) {
    if (arguments.size() != 1) return {false, "asked WORDS"};
    const auto hasWords = [&](const std::string& call) { return call.find(arguments[0]) != std::string::npos; };
    if (std::ranges::any_of(PhoneCalls::All(), hasWords) != isExpected)
        return {false, isExpected ? "nobody asked for it" : "it was asked for"};
    PhoneCalls::Take();
    return {};
}

void AddDriveWords(LocalServer& server) {
    Drive::AddWord("date", SetDate);
    Drive::AddWord("seed", SeedDraws);
    Drive::AddWord("wait idle", WaitIdle);
    Drive::AddWord("wait farm", WaitFarm);
    Drive::AddWord("store", TellStore);
    Drive::AddWord("tracking", AnswerTracking);
    Drive::AddWord("interrupt", Interrupt);
    Drive::AddWord("asked", [](const Drive::Words& arguments) { return CheckAsked(arguments, true); });
    Drive::AddWord("unasked", [](const Drive::Words& arguments) { return CheckAsked(arguments, false); });
    Drive::AddWord("size", Resize);
    Drive::AddWord("server", [&server](const Drive::Words& arguments) { return Server(server, arguments); });
}

}  // namespace Olvo
