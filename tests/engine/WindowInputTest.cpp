/*
 * Pushes SDL events into the queue as a player's mouse, fingers, window and keys would, and checks
 * what the engine makes of them. Each App::Frame works through the events pushed before it, so
 * pushes come first, then a frame, then the checks. The pushing helpers ask for the window's id
 * and thus need App::Open to have succeeded.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/App.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/ScrollView.h"

namespace Olvo {

static void PushButton(Uint32 type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    event.button = {
        type, 0, SDL_GetWindowID(Surface::Window()), 0, SDL_BUTTON_LEFT, Uint8(type == SDL_MOUSEBUTTONDOWN), 1, 0,
        x,    y};
    // SDL copies the event into its queue, so a local one will do.
    SDL_PushEvent(&event);
}

// SDL gives the places of fingers as parts of the window from 0 to 1, not in pixels.
static void PushFinger(Uint32 type, SDL_FingerID finger, float x, float y) {
    SDL_Event event{};
    event.type = type;
    event.tfinger = {type, 0, 1, finger, x, y, 0, 0, 1, SDL_GetWindowID(Surface::Window())};
    SDL_PushEvent(&event);
}

static void PushWindow(Uint8 what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = what;
    event.window.windowID = SDL_GetWindowID(Surface::Window());
    SDL_PushEvent(&event);
}

// A real window, as far as SDL can tell, and the events that a player causes.
TEST(WindowInput, MouseFingersKeysAndMinimising) {
    // Must be set before App::Open, since SDL picks its drivers when it is initialised. The 1
    // replaces a value that is already there.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    if (!App::Open({"test", 1280, 720, true, false})) GTEST_SKIP() << "nothing can draw here";
    // The button's middle is 540 left of and 260 below the screen's, which is (100, 620) in the
    // window. It covers x 0 to 200 and y 520 to 720.
    Node* root = Copy(Template::Define("Screen", R"(
        <Node><Camera/><Canvas><Image name="lowLeft" at="-540 -260" size="200"><Add class="Button"/></Image></Canvas></Node>)"));
    int clicks = 0;
    root->FindBelow("lowLeft")->Get<Button>()->OnClick([&] { clicks++; });
    App::Frame(0.02);

    PushButton(SDL_MOUSEBUTTONDOWN, 100, 620);  // y runs down in a window
    PushButton(SDL_MOUSEBUTTONUP, 100, 620);
    App::Frame(0.02);
    EXPECT_EQ(clicks, 1);
    // The same place with y turned over, where there is no button. A mistaken direction of y would
    // click here.
    PushButton(SDL_MOUSEBUTTONDOWN, 100, 100);
    PushButton(SDL_MOUSEBUTTONUP, 100, 100);
    App::Frame(0.02);
    EXPECT_EQ(clicks, 1);

    // Fingers get the lowest free number, whatever the device calls them.
    PushFinger(SDL_FINGERDOWN, 71, 0.9f, 0.1f);
    // The same spot as (100, 620), as parts of the window.
    PushFinger(SDL_FINGERDOWN, 72, 100 / 1280.f, 620 / 720.f);
    App::Frame(0.02);
    EXPECT_TRUE(Pointers::IsDown(0) && Pointers::IsDown(1));
    PushFinger(SDL_FINGERUP, 71, 0.9f, 0.1f);
    // Finger 71 has just given up number 0, so 73 gets it, while 72 keeps number 1 and still holds
    // the button.
    PushFinger(SDL_FINGERDOWN, 73, 100 / 1280.f, 620 / 720.f);
    PushFinger(SDL_FINGERUP, 73, 100 / 1280.f, 620 / 720.f);
    App::Frame(0.02);
    EXPECT_EQ(clicks, 2);  // the new finger is the first again
    EXPECT_FALSE(Pointers::IsDown(0));
    EXPECT_TRUE(Pointers::IsDown(1));

    // Finger 72 is still down and no event will tell that it was lifted, so minimising has to let
    // go of it.
    PushWindow(SDL_WINDOWEVENT_MINIMIZED);
    App::Frame(0.02);
    EXPECT_TRUE(App::IsPaused());
    EXPECT_EQ(Pointers::DownCount(), 0);  // no finger stays stuck
    PushWindow(SDL_WINDOWEVENT_RESTORED);
    App::Frame(0.02);
    EXPECT_FALSE(App::IsPaused());

    SDL_Event key{};
    key.type = SDL_KEYDOWN;
    key.key.keysym.sym = SDLK_ESCAPE;
    SDL_PushEvent(&key);
    App::Frame(0.02);
    EXPECT_TRUE(Keys::IsBackPressed());
    // No key-up came in between, so this is no new press: the back key counts for one frame only.
    SDL_PushEvent(&key);  // still held
    App::Frame(0.02);
    EXPECT_FALSE(Keys::IsBackPressed());
    App::Close();
}

}  // namespace Olvo
