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
    Popups::Show<ReceiveFarmCMRewardsPopup>(50, PresentType::ITEM, KnownItems::SPADE, 3);
}

void ReceiveFarmCMRewardsPopup::Init(int coinCount, PresentType type, int targetId, int amount) {
    coinCountText->SetText("x" + std::to_string(coinCount));
    itemImage->SetSprite(SpriteManager::GetSprite(type, targetId));
    itemCountText->SetText(amount == 1 ? "" : "x" + std::to_string(amount));
    button->OnClick([this] { Close(); });
}

bool ReceiveFarmCMRewardsPopup::OnBackKeyDown() {
    Close();
    return true;
}

}  // namespace Olvo
