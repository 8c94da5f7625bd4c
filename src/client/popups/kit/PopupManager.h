#pragma once
// The popups of a scene: children of this node, the last created on top. A popup is shown at once or waits hidden
// until an earlier one has gone.

#include <functional>
#include <memory>
#include <string>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

class ConfirmPopupInstruction;
class Template;
class UiPopupBase;
class UiTextButtonHeaderPopup;
class UiTextButtonPopup;
class UiTextPopup;
class WebViewPopup;
enum class TextAlign;
struct ApiResponseError;

class PopupManager : public Component {
public:
    enum class PopupCloseType {
        CLOSE_ICON = 0,
        CANCEL_BUTTON = 1,
        NONE = 2,  // only the popup's own button closes it
    };
    using Clicked = std::function<bool()>;  // of a popup's button: true closes the popup
    static constexpr const char* NO_TEXT = nullptr;

    bool isFarms = false;  // the first play holds open only the farm's popups
    Event<UiPopupBase&> OnPopupShown;
    Event<bool> OnAllHidden;  // nothing is left on the screen; true: no popup at all is left

    // The new popup, also when it has to wait; null when there is no such template or the scene is on its way out.
    template <class T>
    T* CreatePopup(const Template* source, bool forceBottom = false) {
        return dynamic_cast<T*>(Create(source, forceBottom));
    }
    template <class T>
    T* GetPopup() const;  // the first of this class, shown or waiting

    // Without a button text (null) the template's own label stays.
    UiTextButtonPopup* CreateTextPopup(const std::string& bodyText, Clicked buttonClicked = nullptr,
                                       const char* buttonText = NO_TEXT,
                                       PopupCloseType closeType = PopupCloseType::CLOSE_ICON, bool forceBottom = false);
    UiTextButtonPopup* CreateTextPopupFromKey(const char* bodyTextKey, Clicked buttonClicked = nullptr,
                                              const char* buttonTextKey = NO_TEXT,
                                              PopupCloseType closeType = PopupCloseType::CLOSE_ICON,
                                              bool forceBottom = false);
    UiTextPopup* CreateLongTextPopup(const std::string& headText, const std::string& bodyText);
    UiTextPopup* CreateShortTextPopup(const std::string& headText, const std::string& bodyText, bool multiline,
                                      bool enableAutoSizing);
    UiTextButtonHeaderPopup* CreateTextHeaderPopup(const std::string& headerText, const std::string& bodyText,
                                                   Clicked buttonClicked, const char* buttonText, TextAlign alignment);
    UiTextButtonHeaderPopup* CreateTextHeaderPopupFromKey(const char* headerTextKey, const char* bodyTextKey,
                                                          Clicked buttonClicked, const char* buttonTextKey,
                                                          TextAlign alignment);
    std::shared_ptr<ConfirmPopupInstruction> CreateConfirmDownloadPopup(float bytes);

    // One at a time: while it is open, further errors are only written to the log.
    void ShowNetworkError(const ApiResponseError& error, Clicked buttonClicked, PopupCloseType closeType);

    WebViewPopup* CreateWebviewPopup(const std::string& titleKey, UrlListManager::WebViewUrl url);
    // Has no header, and counts as read once it has loaded. `modified`: the check has just stored the page's date.
    WebViewPopup* CreateNoticeWebviewPopup(bool modified);

    bool OnBackKeyDown();  // for BackKeyHandlers: the topmost popup takes it

    void OnDestroy() override;

private:
    UiPopupBase* Create(const Template* source, bool forceBottom);
    void Show(UiPopupBase& popup);
    void DestroyingPopup(const UiPopupBase& destroyingPopup);
    UiPopupBase* TopPopup() const;

    const Template* textPopupPrefab = nullptr;
    const Template* textCancelPopupPrefab = nullptr;
    const Template* longTextPopupPrefab = nullptr;
    const Template* shortTextPopupPrefab = nullptr;
    const Template* textHeaderPopupPrefab = nullptr;
    const Template* webViewPopupPrefab = nullptr;
    const Template* webViewHeaderPopupPrefab = nullptr;
    Ref<UiPopupBase> networkErrorPopup;
    bool isDestroying = false;
    FIELDS(PopupManager, isFarms, textPopupPrefab, textCancelPopupPrefab, longTextPopupPrefab, shortTextPopupPrefab,
           textHeaderPopupPrefab, webViewPopupPrefab, webViewHeaderPopupPrefab)
};

template <class T>
T* PopupManager::GetPopup() const {
    for (const Node* child : GetNode().Children())
        if (T* popup = child->Get<T>(); popup && !child->IsDestroyed()) return popup;
    return nullptr;
}

}  // namespace Olvo
