#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class NonDraggingClickHandler;
class UiText;

// Explains a rule page by page; a tap anywhere goes on. Callers use WaitForPrintMessage.
class SystemMessagePopup : public UiPopupBase {
public:
    struct Page {
        std::string title, body;
    };
    static std::vector<Page> PagesOf(int groupId);

    void Init(std::vector<Page> pages, std::function<void()> onFinish = nullptr);  // called however it ends

    void Awake() override;
    void Start() override;

private:
    Routine Print();
    Routine ScaleWindow(float to);

    Ref<NonDraggingClickHandler> backGroundClickHandler;
    Ref<UiText> bodyTextUi, titleTextUi, arrowTextUi;
    Ref<Node> messageWindow;
    float textPrintSpeed = 0.5f, scaleTime = 1;  // seconds

    std::vector<Page> pages;
    bool isWaiting = false;  // the page stands and waits for a tap
    FIELDS(SystemMessagePopup, backGroundClickHandler, bodyTextUi, titleTextUi, arrowTextUi, messageWindow,
           textPrintSpeed, scaleTime)
};

}  // namespace Olvo
