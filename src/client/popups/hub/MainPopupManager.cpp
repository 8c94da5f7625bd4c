#include "client/popups/hub/MainPopupManager.h"

#include "client/popups/kit/PopupManager.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiHooks.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Outside.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

COMPONENT(MainPopupManager, Component);

PopupManager& MainPopupManager::GetPopupManager() const { return *Get<PopupManager>(); }

// The hooks are filled for as long as the scene lives.
void MainPopupManager::Awake() {
    UiHooks::GetMainPopupManager = [this] { return &GetPopupManager(); };
    Outside::ShowReviewCheckPopup = [this](std::function<void()> onOk) { ShowReviewCheckPopup(std::move(onOk)); };
}

void MainPopupManager::OnDestroy() {
    UiHooks::GetMainPopupManager.Clear();
    Outside::ShowReviewCheckPopup.Clear();
}

void MainPopupManager::ShowNetworkError(const ApiResponseError& error) {
    BlockLayer::HideAllBlocker();
    const auto goBack = [] {
        BlockLayer::LoadTitleScene();
        return true;
    };
    GetPopupManager().ShowNetworkError(error, goBack, PopupManager::PopupCloseType::NONE);
}

void MainPopupManager::ShowReviewCheckPopup(std::function<void()> onOk) {
    const auto accept = [onOk] {
        onOk();
        return true;
    };
    GetPopupManager().CreateTextHeaderPopupFromKey("popup_review_title", "popup_review_mes", accept, "popup_review_ok",
                                                   TextAlign::MiddleCenter);
}

}  // namespace Olvo
