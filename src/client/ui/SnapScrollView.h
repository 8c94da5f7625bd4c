#pragma once

#include "client/ui/TweenAnchorPosition.h"
#include "engine/ui/ScrollView.h"

namespace Olvo::SnapScroll {

// A horizontal scroll view that rests on whole pages.
class SnapScrollView : public ScrollView {
public:
    Event<> OnPageChanged;  // after each refresh, also of the same page

    int GetPage() const { return page; }
    void SetPage(int newPage);
    int GetMaxPage() const { return maxPage; }  // index of the last page
    void SetMaxPage(int newMaxPage) { maxPage = newMaxPage; }

    void RefreshPage(bool isPlayAnimation);

    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnWheel(PointerEvent& event) override;
    void Update() override;

private:
    int WantedPage() const;

    int32_t page = 0, maxPage = 0;
    float pageSize = 0;
    float scrollableDistance = 2;  // of the last drag step, for a flick to turn the page
    TweenAnchorPosition tween;
    Vec2 dragPos, prevDragPos;  // of the content, in the world
    float notches = 0;          // a touch pad gives them in small shares
    FIELDS(SnapScrollView, maxPage, pageSize, scrollableDistance)
};

}  // namespace Olvo::SnapScroll
