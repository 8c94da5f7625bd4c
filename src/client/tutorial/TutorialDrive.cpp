// Words of drives for the first play. They play as somebody who can't read: `follow` does once what arrow or finger
// show, `wait step 3000 60` goes on so until that step begins.

#include <algorithm>
#include <cstdlib>
#include <vector>

#include "base/Clock.h"
#include "base/TextOf.h"
#include "client/popups/kit/Popups.h"
#include "client/tutorial/TutorialLayer.h"
#include "engine/App.h"
#include "engine/Drive.h"
#include "engine/draw/Surface.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

class Follower {
public:
    bool IsBusy() const { return !way.empty(); }

    void Begin() {
        way = WhatIsShown();
        stretch = 0;
        share = 0;
        if (IsBusy()) App::AddInput([at = way.front()] { Pointers::Press(0, at); });
    }

    void GoOn() {
        constexpr float SPEED = 6;  // points in a second
        if (stretch + 1 >= way.size()) {
            App::AddInput([at = way.back()] { Pointers::Release(0, at); });
            return way.clear();
        }
        share = std::min(share + Clock::DeltaTime() * SPEED, 1.0f);
        App::AddInput([at = Lerp(way[stretch], way[stretch + 1], share)] { Pointers::Move(0, at); });
        if (share < 1) return;
        stretch++;  // no point is passed over, however long a frame lasts
        share = 0;
    }

private:
    // Where nothing is pointed at, a popup goes on by its main button or by a tap anywhere.
    static std::vector<Vec2> WhatIsShown() {
        const TutorialLayer* layer = TutorialLayer::Instance();
        if (!layer) return {};
        std::vector<Vec2> points = layer->ShownTouch();
        for (Vec2& point : points) point = ScreenPoint::ToSurface(layer->GetNode(), layer->GetNode().ToLocal(point));
        if (!points.empty() || !Popups::Find<UiPopupBase>()) return points;
        for (const char* name : {"popups/okButton", "popups/nextButton", "popups/button"})
            if (const Node* button = Drive::Find(name)) return {ScreenPoint::ToSurface(*button)};
        return {Surface::Size() / 2};
    }

    std::vector<Vec2> way;  // pixels
    size_t stretch = 0;
    float share = 0;  // of the stretch
};

Follower follower;

Drive::Step Follow(const Drive::Words&) {
    if (follower.IsBusy()) follower.GoOn();
    else follower.Begin();
    return {!follower.IsBusy(), "the finger is still down"};
}

Drive::Step FollowUntilStep(const Drive::Words& arguments) {
    constexpr double PAUSE = 0.3;
    static double nextTouch = 0;
    if (arguments.size() != 2) return {false, "wait step NUMBER SECONDS"};
    const auto wanted = TutorialStep(std::atoi(arguments[0].c_str()));
    if (!follower.IsBusy() && TutorialService::GetCustomSpecifiedId() == wanted) return {};
    if (follower.IsBusy() || Clock::GameTime() >= nextTouch) {
        Follow({});
        nextTouch = Clock::GameTime() + PAUSE;
    }
    return {false, TextOf("it is step ", int(TutorialService::GetCustomSpecifiedId()))};
}

[[maybe_unused]] const bool tutorialWordsKnown = [] {
    Drive::AddWord("follow", Follow);
    Drive::AddWord("wait step", FollowUntilStep);
    return true;
}();

}  // namespace

}  // namespace Olvo
