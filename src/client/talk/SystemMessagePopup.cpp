/*
 * Shows pages of title and text in one window and waits for a tap after each. Print unfolds the
 * window once, goes through the pages, folds it up and closes the popup. The click handler and the
 * routine share `isWaiting`.
 */
#include "client/talk/SystemMessagePopup.h"

#include <utility>

#include "client/popups/kit/PopupSample.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(SystemMessagePopup, UiPopupBase);
POPUP_SAMPLE(SystemMessagePopup) { Popups::Show<SystemMessagePopup>(SystemMessagePopup::PagesOf(1)); }

std::vector<SystemMessagePopup::Page> SystemMessagePopup::PagesOf(int groupId) {
    const auto& texts = MasterDataManager::Localize;
    std::vector<Page> all;
    for (int id : MasterDataManager::SystemMsg.GetByGroupId(groupId))
        all.push_back({texts.GetSystemMessageTitle(id), texts.GetSystemMessageContent(id)});
    return all;
}

void SystemMessagePopup::Awake() {
    subscriptions += backGroundClickHandler->OnClick.Subscribe([this] { isWaiting = false; });
    messageWindow->SetScale({1, 0});
}

void SystemMessagePopup::Init(std::vector<Page> newPages, std::function<void()> onFinish) {
    pages = std::move(newPages);
    CallAtEnd(std::move(onFinish));
}

void SystemMessagePopup::Start() {
    // Print reads the first page unchecked; without pages the popup closes at once.
    if (pages.empty()) Close();
    else StartRoutine(Print());
}

Routine SystemMessagePopup::Print() {
    // Set before the window unfolds, so that it opens with the first title; the loop sets it
    // again.
    titleTextUi->SetText(pages[0].title);
    co_await ScaleWindow(1);
    for (const Page& page : pages) {
        titleTextUi->SetText(page.title);
        bodyTextUi->SetText(page.body);
        bodyTextUi->color.a = 0;
        const TweenRef appearing = Tweens::Fade(bodyTextUi, 1, textPrintSpeed);
        co_await WaitFor(appearing);
        arrowTextUi->GetNode().SetActive(true);
        // A tap during the fade clears the flag before it is set here, so it does not turn the
        // page.
        isWaiting = true;
        while (isWaiting) co_await NextFrame();
        arrowTextUi->GetNode().SetActive(false);
    }
    co_await ScaleWindow(0);
    Close();
}

Routine SystemMessagePopup::ScaleWindow(float to) {
    const TweenRef scaling = Tweens::Scale(messageWindow, Vec2{1, to}, scaleTime);
    co_await WaitFor(scaling);
}

}  // namespace Olvo
