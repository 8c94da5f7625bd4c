#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class ScrollIndicatorList;
namespace SnapScroll {
class SnapScrollView;
}

// Leads through pages: arrows, dots, and a "next" button that gives way to "OK" on the last one.
class UiPager : public Component {
public:
    Event<int> OnPageShown;  // from `Init` on

    void Init(int pageCount, std::function<void()> onOk);
    void GoOn();  // does what the button on show does; nothing while the pages are hidden

private:
    void Turn(int pages);
    void ShowPage();

    Ref<SnapScroll::SnapScrollView> scrollView;
    Ref<ScrollIndicatorList> scrollIndicatorList;
    Ref<Button> prevArrowButton, nextArrowButton, nextButton, okButton;
    std::function<void()> onOk;
    FIELDS(UiPager, scrollView, scrollIndicatorList, prevArrowButton, nextArrowButton, nextButton, okButton)
};

}  // namespace Olvo
