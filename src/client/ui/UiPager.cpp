#include "client/ui/UiPager.h"

#include <utility>

#include "client/ui/ScrollIndicator.h"
#include "client/ui/SnapScrollView.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(UiPager, Component);

void UiPager::Init(int pageCount, std::function<void()> newOnOk) {
    onOk = std::move(newOnOk);
    okButton->OnClick(onOk);
    prevArrowButton->OnClick([this] { Turn(-1); });
    nextArrowButton->OnClick([this] { Turn(1); });
    nextButton->OnClick([this] { Turn(1); });

    scrollIndicatorList->Init(pageCount);
    scrollView->horizontal = pageCount > 1;
    scrollView->SetMaxPage(pageCount - 1);
    subscriptions += scrollView->OnPageChanged.Subscribe([this] { ShowPage(); });
    ShowPage();
}

void UiPager::GoOn() {
    if (nextButton->IsLive()) Turn(1);
    else if (okButton->IsLive()) onOk();
}

void UiPager::Turn(int pages) { scrollView->SetPage(scrollView->GetPage() + pages); }

void UiPager::ShowPage() {
    const int page = scrollView->GetPage();
    const bool isLast = page == scrollView->GetMaxPage();
    scrollIndicatorList->SetSelectedIndex(page);
    prevArrowButton->GetNode().SetActive(page > 0);
    nextArrowButton->GetNode().SetActive(!isLast);
    nextButton->GetNode().SetActive(!isLast);
    okButton->GetNode().SetActive(isLast);
    OnPageShown.Raise(page);
}

}  // namespace Olvo
