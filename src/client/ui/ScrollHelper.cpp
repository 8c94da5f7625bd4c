#include "client/ui/ScrollHelper.h"

#include "engine/ui/ScrollView.h"

namespace Olvo {

ScrollHelper::ScrollHelper(ScrollView& scrollRect, std::function<void()> onScrolled)
    : scrollRect(&scrollRect), onScrolled(std::move(onScrolled)) {
    moved = scrollRect.OnMoved.Subscribe([this] {
        if (isWatching && (this->scrollRect->ContentPosition() - start).Length() > THRESHOLD_SCROLL) this->onScrolled();
    });
}

void ScrollHelper::SetUpThreshold() {
    if (!scrollRect) return;
    start = scrollRect->ContentPosition();
    isWatching = true;
}

}  // namespace Olvo
