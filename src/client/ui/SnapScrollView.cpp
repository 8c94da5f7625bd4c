#include "client/ui/SnapScrollView.h"

#include <algorithm>

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo::SnapScroll {

COMPONENT(SnapScrollView, ScrollView);

void SnapScrollView::SetPage(int newPage) {
    page = std::max(0, std::min(newPage, maxPage));
    RefreshPage(true);
}

void SnapScrollView::RefreshPage(bool isPlayAnimation) {
    const Vec2 target{-pageSize * float(page), Content()->Offset().y};
    if (isPlayAnimation) {
        tween.Run(Content(), target);
    } else {
        tween.Stop();
        SetContentPosition(target);
    }
    OnPageChanged.Raise();
}

void SnapScrollView::Update() { tween.Advance(Clock::DeltaTime()); }

void SnapScrollView::OnBeginDrag(PointerEvent& event) {
    ScrollView::OnBeginDrag(event);
    tween.Stop();
    dragPos = prevDragPos = Content()->WorldPosition();
}

void SnapScrollView::OnDrag(PointerEvent& event) {
    ScrollView::OnDrag(event);
    prevDragPos = dragPos;
    dragPos = Content()->WorldPosition();
}

void SnapScrollView::OnEndDrag(PointerEvent& event) {
    ScrollView::OnEndDrag(event);
    StopMovement();
    page = WantedPage();
    RefreshPage(true);
}

void SnapScrollView::OnWheel(PointerEvent& event) {
    if (IsDragged()) return;
    notches += event.wheel;
    if (std::abs(notches) < 1) return;
    SetPage(page + (notches < 0 ? 1 : -1));
    notches = 0;
}

// Half a page turns it, and so does a flick.
int SnapScrollView::WantedPage() const {
    const float offset = -float(page) * pageSize - Content()->Offset().x;  // positive towards the next page
    const float flick = prevDragPos.x - Content()->WorldPosition().x;
    const bool isFar = std::abs(offset) >= pageSize * 0.5f;
    if (!isFar && std::abs(flick) < scrollableDistance) return page;
    const bool isForward = (isFar ? offset : flick) >= 0;
    return std::clamp(page + (isForward ? 1 : -1), 0, std::max(0, maxPage));
}

}  // namespace Olvo::SnapScroll
