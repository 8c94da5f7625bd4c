#pragma once
// The base of every popup, on the topmost node of its template. Overrides call the base first.

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class PopupManager;
class UiPopup;

class UiPopupBase : public Component {
public:
    Event<UiPopupBase&> OnDestroying;  // raised once, however the popup ends

    virtual void Open();           // it has become visible
    virtual bool OnBackKeyDown();  // true: the key was meant for it
    void OnDestroy() override;

    void Close();
    bool IsDestroying() const { return destroying; }
    bool CloseIfCanLevelUp();  // closes to let a level-up be shown that is due
    UiPopup* GetPopup();       // its frame; some have none

    // Set by templates.
    bool blockResourceUpdated = false;  // while it is shown, the message that the server has new data waits
    bool forceTop = false;              // new popups wait while it is the topmost
    bool forceBottom = false;           // waits until no popup is shown below it
    bool preventResetFarm = false;      // the decoration being placed stays where it is

    FIELDS(UiPopupBase, blockResourceUpdated, forceTop, forceBottom, preventResetFarm)

protected:
    // The stack calls it right after the popup was made, also when it has to wait. Data comes by an `Init` of the
    // popup's own: see Popups.h.
    friend class PopupManager;
    virtual void Init(PopupManager& popupManager);

    void CallAtEnd(std::function<void()> onFinish);  // however the popup ends; may be empty

private:
    void LeaveBreadcrumb(const char* text) const;

    Ref<UiPopup> uiPopup;
    bool destroying = false;
};

}  // namespace Olvo
