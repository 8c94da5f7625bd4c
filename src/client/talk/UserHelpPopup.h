#pragma once

#include <functional>
#include <vector>

#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/UiPopupBase.h"

namespace Olvo::Master {
struct UserHelp;
}

namespace Olvo::SnapScroll {
class SnapScrollView;
}

namespace Olvo {

class ScrollIndicatorList;
class UiButton;
class UiText;

// The pages of one help topic. They count as read once the player has closed it.
class UserHelpPopup : public UiPopupBase {
public:
    void Init(int groupId, std::function<void()> onFinish = nullptr);  // called however it ends

    void Awake() override;
    void OnDestroy() override;
    bool OnBackKeyDown() override;  // turns the page; closes on the last

private:
    void Turn(int pages);
    bool IsOnLastPage() const;
    void ShowPageState();
    void MarkRead() const;

    Ref<UiText> titleText;
    const Template* helpContentBase = nullptr;
    Ref<UiButton> prevArrowButton, nextArrowButton, nextButton, okButton;
    Ref<SnapScroll::SnapScrollView> scrollView;
    Ref<ScrollIndicatorList> scrollIndicatorList;
    std::vector<const Master::UserHelp*> userHelpList;
    FIELDS(UserHelpPopup, titleText, helpContentBase, prevArrowButton, nextArrowButton, nextButton, okButton,
           scrollView, scrollIndicatorList)
};

// Shows a help topic, for a routine to wait on.
class WaitForUserHelp : public PopupInstraction {
public:
    explicit WaitForUserHelp(int groupId);
};

}  // namespace Olvo
