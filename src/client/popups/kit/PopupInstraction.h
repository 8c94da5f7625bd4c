#pragma once
// What a routine waits on until a popup has gone:
//
//     const auto answer = popupManager->CreateConfirmDownloadPopup(bytes);
//     co_await WaitFor(answer);
//     if (!answer->IsAccepted()) ...

#include <memory>

#include "base/Event.h"

namespace Olvo {

class UiPopupBase;
class UiTextButtonPopup;

class PopupInstraction {
public:
    explicit PopupInstraction(UiPopupBase* popup);  // none: it is over at once
    bool KeepWaiting() const { return !closed; }

private:
    bool closed = false;
    Subscription destroying;
};

// Of a popup whose button says yes.
class ConfirmPopupInstruction : public PopupInstraction {
public:
    explicit ConfirmPopupInstruction(UiTextButtonPopup* popup);
    bool IsAccepted() const { return *accepted; }

private:
    std::shared_ptr<bool> accepted = std::make_shared<bool>(false);
};

}  // namespace Olvo
