#include "client/popups/land/ReceiveFarmCMRewardsPopup.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiButton.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/KnownItems.h"

namespace Olvo {

COMPONENT(ReceiveFarmCMRewardsPopup, UiPopupBase);

POPUP_SAMPLE(ReceiveFarmCMRewardsPopup) {
    Popups::Show<ReceiveFarmCMRewardsPopup>(50)->AddPresent(PresentType::ITEM, KnownItems::SPADE, 3);
}

void ReceiveFarmCMRewardsPopup::Init(int coinCount) {
    coinCountText->SetText("x" + std::to_string(coinCount));
    button->OnClick([this] { Close(); });
}

void ReceiveFarmCMRewardsPopup::AddPresent(PresentType type, int targetId, int amount) {
    plusSign->SetActive(true);
    presentSlot->SetActive(true);
    itemImage->SetSprite(SpriteManager::GetSprite(type, targetId));
    itemCountText->SetText(amount == 1 ? "" : "x" + std::to_string(amount));
}

bool ReceiveFarmCMRewardsPopup::OnBackKeyDown() {
    Close();
    return true;
}

}  // namespace Olvo
