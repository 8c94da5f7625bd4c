#pragma once

#include <functional>
#include <vector>

#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/UiPopupBase.h"

namespace Olvo::Master {
struct UserHelp;
}

namespace Olvo {

class UiText;

// The pages of one help topic. They count as read once the player has closed it.
class UserHelpPopup : public UiPopupBase {
public:
    void Init(int groupId, std::function<void()> onFinish = nullptr);  // called however it ends

    void OnDestroy() override;
    bool OnBackKeyDown() override;  // turns the page; closes on the last

private:
    void MarkRead() const;

    Ref<UiText> titleText;
    const Template* helpContentBase = nullptr;
    Ref<Node> content;
    std::vector<const Master::UserHelp*> userHelpList;
    FIELDS(UserHelpPopup, titleText, helpContentBase, content)
};

// Shows a help topic, for a routine to wait on.
class WaitForUserHelp : public PopupInstraction {
public:
    explicit WaitForUserHelp(int groupId);
};

}  // namespace Olvo
