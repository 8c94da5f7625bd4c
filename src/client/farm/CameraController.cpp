/*
 * Moves and zooms the farm's camera. Drags, glides, edge scrolling and tweens never move the
 * camera itself but a follow point; Follow then places the camera there, held within the
 * landscape. Zoom is kept as viewScale, a share of the default size, from which Measure derives
 * the camera's half-height and the world units per pixel that the other methods calculate with.
 * Fingers arrive through TouchManager, while wheel and keys are worked off in Update.
 */
#include "client/farm/CameraController.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "base/ScreenUtil.h"
#include "client/assets/SettingsAssets.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/TouchManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/farm/overlays/UiCropPlant.h"
#include "client/farm/overlays/UiFarmProgress.h"
#include "engine/App.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Keys.h"
#include "engine/ui/Pointers.h"
#include "rules/Constants.h"
#include "rules/player/CoreDataService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(CameraController, Component);

using Category = TouchManager::Category;
using EventType = TouchManager::EventType;

constexpr float MARGIN = 5;  // the largest view stays so far inside the farm's box
constexpr float LEAST_GLIDE = 0.1f;
constexpr float STILL = 0.1f;                       // a finger that rested so long before it was lifted throws nothing
constexpr float KEY_STEP = 10, WHEEL_STEP = 0.06f;  // pixels; a share of the screen's height
constexpr float WHEEL_SPEED = 12, LAST_NOTCH = 0.02f;  // the share of what is left that is turned in a second

// --- Life ----------------------------------------------------------------------------------

void CameraController::Awake() { SetEnabled(false); }

void CameraController::Init(const BaseFarm& farm) {
    // The order matters: CameraInit measures the box of the touch manager, which TouchInit
    // fetches.
    TouchInit(farm);
    CameraInit();
    SetEnabled(true);
    subscriptions += App::OnCameras.Subscribe([this] { Follow(); });
}

void CameraController::TouchInit(const BaseFarm& farm) {
    touchManager = FarmManager::TouchMgr();
    const Category category = farm.IsVisited() ? Category::OTHER_CAMERA : Category::PLAYER_CAMERA;
    touchManager->AddActionData(EventType::PointerDown, {category, [this](PointerEvent&) { OnPointerDown(); }, 2});
    touchManager->AddActionData(EventType::Drag, {category, [this](PointerEvent&) { OnDrag(); }, 2});
    touchManager->AddActionData(EventType::EndDrag, {category, [this](PointerEvent&) { OnEndDrag(); }, 1});
    touchManager->SetEnabled(category, true);
}

void CameraController::CameraInit() {
    viewScale = CameraSetting::GetFirstViewScale(CoreDataService::GetLevel());
    // Measure has to come before the position is set, because Follow limits the camera by the size
    // of its view.
    Measure();
    const Vec2 cell = CameraSetting::GetDefaultCameraPos();
    // The conversion to int cuts off fractions: 3.7 becomes cell 3.
    SetCameraPosition({int(cell.x), int(cell.y)});
}

// A window may change its shape at any time. The farm then keeps its size beside the buttons.
void CameraController::Measure() {
    defaultCameraSize = float(ScreenUtil::HEIGHT / 2);
    // maxCameraScale is a percentage: 200 makes the smallest half-height half of the default.
    minCameraSize = defaultCameraSize / (maxCameraScale / 100);
    const Vec2 box = touchManager->GetNode().Size() / 2, screen = virtualCamera->TargetSize();
    // Both limits are half-heights; the width is converted by the screen's shape. With a half box
    // of 1000 by 800 and a screen of 2000 by 1000, the smaller of 500 and 800, less the margin,
    // gives 495. The outer max keeps the upper limit from falling below the lower one, which
    // std::clamp in CameraScaling requires.
    maxCameraSize = std::max(minCameraSize, std::min(box.x * screen.y / screen.x, box.y) - MARGIN);
    // The limit is applied to the camera and not to viewScale, so a window that grows again gets
    // its earlier zoom back.
    virtualCamera->halfHeight = std::min(defaultCameraSize * viewScale, maxCameraSize);
    moveSpeedWithCameraSize = 1 / virtualCamera->PixelsPerUnit();
}

// The controller works for the farm now shown, and only while its node sits directly under that
// farm's node.
bool CameraController::IsShown() const {
    const BaseFarm* farm = FarmManager::GetFarm();
    return farm && GetNode().Parent() == &farm->GetNode();
}

void CameraController::Update() {
    if (!IsShown()) return;
    // Measured before anything moves, because scrolling and the wheel below use the sizes of this
    // frame.
    Measure();
    CameraScroll();
    TurnWheel();
    if (TutorialService::IsProcessing()) return;
    const bool in = Keys::IsHeld(Key::RIGHT) && Keys::IsHeld(Key::LEFT);
    const bool out = Keys::IsHeld(Key::DOWN) && Keys::IsHeld(Key::UP);
    // Opposite arrows held together zoom. If all four are held, zooming in wins.
    if ((in || out) && GetsReadyToZoom()) CameraScaling(in ? KEY_STEP : -KEY_STEP);
}

// The camera goes where the point is, unless it would show what lies beyond the landscape; then the point comes back.
void CameraController::Follow() {
    const Vec2 half = virtualCamera->View().Size() / 2;
    const Rect land = room->World().ApplyRect(room->LocalRect());
    // reach is how far the camera may leave the middle: land 1000 wide and a view 600 wide give
    // 200 each way. Where the view is larger than the land, reach is 0 and the camera stays
    // centred.
    const Vec2 middle = land.Centre(),
               reach = {std::max(0.0f, land.Size().x / 2 - half.x), std::max(0.0f, land.Size().y / 2 - half.y)};
    const Vec2 at = CameraFollowPos();
    const Vec2 seen{std::clamp(at.x, middle.x - reach.x, middle.x + reach.x),
                    std::clamp(at.y, middle.y - reach.y, middle.y + reach.y)};
    Node& camera = virtualCamera->GetNode();
    if (camera.WorldPosition() != seen) camera.SetWorldPosition(seen);
    // Otherwise the point would run on beyond the edge, and a drag back would first have to undo
    // that stretch unseen.
    if (at != seen) SetCameraFollowPos(seen);
}

// --- Places --------------------------------------------------------------------------------

Vec2 CameraController::CameraFollowPos() const { return cameraFollow->WorldPosition(); }
void CameraController::SetCameraFollowPos(Vec2 world) { cameraFollow->SetWorldPosition(world); }

Cell CameraController::GetTouchGrid(Vec2 screenPos, bool isGridInside) const {
    return GridCalculator::WorldPositionToGridPosition(ScreenToWorldPosition(screenPos), isGridInside);
}

Vec2 CameraController::ScreenToWorldPosition(Vec2 screenPos) const {
    // Measured from the screen's middle and the follow point, so a move counts even before the
    // camera has followed. At 0.5 units per pixel on a screen 1000 wide, x = 700 lies 100 units
    // right of the point.
    return (screenPos - virtualCamera->TargetSize() / 2) * moveSpeedWithCameraSize + CameraFollowPos();
}

TweenRef CameraController::DoMove(Cell gridPos, float second, float diffX) {
    // Ends a running glide, which would pull the point against the tween.
    dragVelocity = {};
    Vec2 target = GridCalculator::GridPositonToWorldPosition(gridPos);
    // diffX counts in half-heights, so the shift looks the same at each zoom: 0.5 at a half-height
    // of 400 is 200 units.
    target.x += virtualCamera->halfHeight * diffX;
    return Tweens::WorldPosition(cameraFollow, target, second)->SetEase(Ease::Linear);
}

void CameraController::SetCameraPosition(Cell gridPos) {
    SetCameraFollowPos(GridCalculator::GridPositonToWorldPosition(gridPos));
    // Called directly so that the camera is in place on return.
    Follow();
}

void CameraController::SetCameraEnabled(bool enabled) { virtualCamera->SetEnabled(enabled); }

// --- Panned --------------------------------------------------------------------------------

float CameraController::FingerDistance() const {
    // Needs at least two fingers in the list; both callers check the count first.
    const auto& fingers = touchManager->GetPointerEventDataList();
    return (fingers[0]->position - fingers[1]->position).Length();
}

void CameraController::OnPointerDown() {
    dragVelocity = {};
    // Takes the starting distance, so that the first pinch step measures from here and does not
    // jump.
    if (touchManager->GetTouchCount() >= 2) fingerDistance = FingerDistance();
}

void CameraController::OnDrag() {
    if (TutorialService::IsProcessing()) return;
    if (touchManager->GetTouchCount() == 2) {
        const float distance = FingerDistance();
        CameraScaling(distance - fingerDistance);
        // Each step zooms by the change since the last one, not since the start of the pinch.
        fingerDistance = distance;
        return;
    }
    if (touchManager->GetTouchCount() != 1) return;
    const Vec2 way = touchManager->GetPointerEventDataList()[0]->delta * moveSpeedWithCameraSize;
    // The point moves against the finger, so the land appears to move with it.
    SetCameraFollowPos(CameraFollowPos() - way);
    lastDragTime = Clock::GameTime();
    // No time passed means no speed can be worked out. A way of 6 units in 0.02 seconds gives 300
    // units per second.
    if (Clock::DeltaTime() > 0) StartRoutine(KeepVelocity(way / Clock::DeltaTime()));
}

// The speed is stored one frame after the drag that produced it.
Routine CameraController::KeepVelocity(Vec2 velocity) {
    co_await NextFrame();
    dragVelocity = velocity;
}

// After a long enough rest the speed is zero and Glide ends on its first test.
void CameraController::OnEndDrag() {
    if (Clock::GameTime() - lastDragTime > STILL) dragVelocity = {};
    StartRoutine(Glide());
}

Routine CameraController::Glide() {
    while (std::abs(dragVelocity.x) > LEAST_GLIDE || std::abs(dragVelocity.y) > LEAST_GLIDE) {
        const float seconds = Clock::DeltaTime();
        // attenuation is the share of speed left after a tenth of a second. The exponent makes
        // this independent of the frame rate: two frames of 0.05 seconds slow it as much as one of
        // 0.1.
        dragVelocity = dragVelocity * std::pow(attenuation, seconds * 10);
        SetCameraFollowPos(CameraFollowPos() - dragVelocity * seconds);
        co_await NextFrame();
    }
}

// --- Zoomed --------------------------------------------------------------------------------

void CameraController::CameraScaling(float scaleDistance) {
    // A positive distance, in pixels, zooms in: at a half-height of 400 and 0.5 units per pixel,
    // 100 pixels lead to 350.
    const float wanted = virtualCamera->halfHeight - moveSpeedWithCameraSize * scaleDistance;
    viewScale = std::clamp(wanted, minCameraSize, maxCameraSize) / defaultCameraSize;
    // Starts from where the camera really is, as the point may still lie beyond the limit.
    SetCameraFollowPos(virtualCamera->GetNode().WorldPosition());
    // Applied at once, because TurnWheel compares places before and after within the same frame.
    Measure();
}

// As for two fingers: not while one holds something, and what stands by a place on the farm goes first.
bool CameraController::GetsReadyToZoom() {
    if (Pointers::DownCount() > 0 && !FarmManager::GetFarm()->IsCameraMove()) return false;
    FarmUi* ui = FarmUi::Instance();
    if (ui && (ui->GetUiObject<UiFarmProgress>() || ui->GetUiObject<UiCropPlant>())) ui->CloseUi(false);
    return true;
}

void CameraController::OnWheel(const PointerEvent& event) {
    // GetsReadyToZoom stands last because it may close something, which must not happen for a turn
    // that is ignored anyway.
    if (!IsEnabled() || !IsShown() || TutorialService::IsProcessing() || !GetsReadyToZoom()) return;
    // Turns add up here, opposite ones cancel out, and TurnWheel uses up the sum.
    wheelLeft += event.wheel;
    wheelPoint = event.position;
}

// Softly, over some frames. What lies under the mouse stays there.
void CameraController::TurnWheel() {
    if (wheelLeft == 0) return;
    const bool ends = std::abs(wheelLeft) < LAST_NOTCH;
    // At 60 frames a second a fifth of the rest is turned each time: of 1 first 0.2, then 0.16.
    // The last small rest goes in one piece, so the sum reaches exactly 0. The min keeps a slow
    // frame from turning more than is left.
    const float now = ends ? wheelLeft : wheelLeft * std::min(1.0f, WHEEL_SPEED * Clock::DeltaTime());
    wheelLeft -= now;
    const Vec2 before = ScreenToWorldPosition(wheelPoint);
    CameraScaling(now * WHEEL_STEP * virtualCamera->TargetSize().y);
    // Zooming moved the place under the mouse; shifting the point by the difference brings it
    // back.
    SetCameraFollowPos(CameraFollowPos() + before - ScreenToWorldPosition(wheelPoint));
}

// --- Scrolled at the edge ------------------------------------------------------------------

// From nothing at the inner edge of the band to full speed at its middle.
static float EdgeSpeed(float at, float size) {
    // The band is a share of the side. If it were 0.1 of 1000, a finger at 75 would give -0.5, and
    // one at 50 or less -1; the far side mirrors this with positive values.
    const float band = Constants::CAMERA_AUTO_SCROLL_AREA_SIZE * size;
    if (at < band) return -std::clamp((band - at) / (band * 0.5f), 0.0f, 1.0f);
    if (at > size - band) return std::clamp((at - (size - band)) / (band * 0.5f), 0.0f, 1.0f);
    return 0;
}

void CameraController::CameraScroll() {
    // Runs while isCameraScroll is set and exactly one finger is down, even if that finger rests.
    if (!isCameraScroll || touchManager->GetTouchCount() != 1) return;
    const Vec2 finger = touchManager->GetPointerEventDataList()[0]->position, screen = virtualCamera->TargetSize();
    const Vec2 speed{EdgeSpeed(std::clamp(finger.x, 0.0f, screen.x), screen.x),
                     EdgeSpeed(std::clamp(finger.y, 0.0f, screen.y), screen.y)};
    // Both axes count separately, so a corner scrolls diagonally. The frame time makes scrollSpeed
    // a speed per second.
    SetCameraFollowPos(CameraFollowPos() + speed * scrollSpeed * Clock::DeltaTime());
}

}  // namespace Olvo
