/*
 * Shows how long something on the farm still takes and offers to shorten it with jewels or a
 * video. Init wraps the caller's actions so that success closes the overlay, and Update closes it
 * when the time is up. Each of these ways leads through FarmUi to Close, which tells the caller.
 */
#include "client/farm/overlays/UiFarmProgress.h"

#include <utility>

#include "base/DateTimeUtil.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/ui/UiUtil.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiFarmProgress, FarmUiObject);

constexpr float ADD_POSITION_Y = 200;
constexpr int64_t TOO_SHORT = 5000;  // ms: not worth a jewel

static void CloseOverlay() {
    if (FarmUi* ui = FarmUi::Instance()) ui->DestroyUiObject();
}

void UiFarmProgress::Init(const ProgressData& data) {
    FarmUiObject::Init();
    endTime = data.endTime;
    onClose = data.onClose;
    TimeShortenPopup::ShortenData shorten;
    shorten.startTime = data.startTime;
    shorten.unlockTime = data.endTime;
    shorten.canWatchAd = data.adType != AdUtil::Type::INVALID;
    shorten.adType = data.adType;
    // Copies the action itself, since the callback may run long after data is gone. Without an
    // action, or if it returns false, the overlay stays open.
    shorten.OnJewelShortenExecuted = [jewels = data.jewelShortenAction] {
        const bool shortened = jewels && jewels();
        if (shortened) CloseOverlay();
        return shortened;
    };
    shorten.OnVideoShortenExecuted = [video = data.videoShortenAction](int64_t watchTime) {
        // Unlike jewels, a video closes the overlay whatever time is left.
        if (video) video(watchTime);
        CloseOverlay();
    };
    progressArea->SetTitleText(data.titleText);
    progressArea->Init(shorten, nullptr);
    // The target must be set, for it is used unchecked; the overlay takes its place from it once
    // and does not follow it.
    const Vec2 at =
        FarmUtil::WorldPointToLocalPointInRectangle(*GetNode().Parent(), data.targetTransform->WorldPosition());
    GetNode().SetOffset(at + Vec2{0, ADD_POSITION_Y});
    UiUtil::MoveIntoSafeArea(GetNode(), false);
    // Something that has already ended closes here, and the last seconds hide the button before
    // the first frame.
    Update();
}

void UiFarmProgress::Update() {
    const int64_t left = endTime - DateTimeUtil::DeviceUnixTime();
    if (left <= 0) return CloseOverlay();
    // With 5000 ms left the button goes, with 5001 it is still there.
    if (left <= TOO_SHORT) progressArea->HideShortenButton();
}

void UiFarmProgress::Close() {
    // Emptied before the call, so onClose runs at most once, even if it closes the overlay itself.
    if (const auto closed = std::exchange(onClose, nullptr)) closed();
}

}  // namespace Olvo
