/*
 * Joins a title, a time gauge and a shorten button that share one set of timer data, and places
 * them by an anchor thing. Init shows the button again after HideShortenButton, so the area can be
 * used for one timer after another.
 */
#include "client/popups/kit/UiProgressArea.h"

#include "base/ScreenUtil.h"
#include "client/popups/kit/UiTimeShortenButton.h"
#include "client/ui/UiText.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/RectTransformExtensions.h"

namespace Olvo {

COMPONENT(UiProgressArea, Component);

void UiProgressArea::Init(const TimeShortenPopup::ShortenData& initData, std::function<void()> onFinished) {
    shortenButton->Init(initData);
    shortenButton->GetNode().SetActive(true);
    uiTimeGauge->Init(initData.startTime, initData.unlockTime, std::move(onFinished));
}

void UiProgressArea::SetTitleText(const std::string& title) { titleText->SetText(title); }

void UiProgressArea::HideShortenButton() {
    // A popup opened from the button is closed along with it, or it would go on offering to
    // shorten.
    shortenButton->ClosePopup();
    shortenButton->GetNode().SetActive(false);
}

void UiProgressArea::UpdateDisable() { uiTimeGauge->UpdateDisable(); }

void UiProgressArea::SetPosition(const Node& base, bool inScreenFlag) {
    SetPosition(RectTransformExtensions::GetCenterPosition(base), base.Size().y, base.Size().x, inScreenFlag);
}

// Above the thing; where there is no room, beside it.
void UiProgressArea::SetPosition(Vec2 position, float parentHeight, float parentWidth, bool inScreenFlag) {
    const Vec2 size = GetNode().Size();
    // With a height of 100 and a parentHeight of 40, the centre lies 90 above the position.
    Vec2 at{position.x, position.y + size.y * 0.5f + parentHeight};
    if (inScreenFlag) {
        // Offsets count from the middle of the screen, so the edges lie at plus and minus half the
        // safe area.
        const Vec2 half = size / 2,
                   edge{float(ScreenUtil::SAFE_RECT.width / 2), float(ScreenUtil::SAFE_RECT.height / 2)};
        if (at.y + half.y > edge.y) {
            at.y = edge.y - half.y;
            // Steps aside towards the middle: from x 120, with half.x 80 and parentWidth 60, to
            // -20.
            at.x += (at.x > 0 ? -1.0f : 1.0f) * (half.x + parentWidth);
        } else if (at.y - half.y < -edge.y) {
            at.y = half.y - edge.y;
        }
        // Comes last, as the step aside may itself have crossed an edge.
        if (at.x + half.x > edge.x) at.x = edge.x - half.x;
        else if (at.x - half.x < -edge.x) at.x = half.x - edge.x;
    }
    GetNode().SetOffset(at);
}

}  // namespace Olvo
