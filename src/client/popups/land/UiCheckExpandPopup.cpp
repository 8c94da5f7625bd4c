#include "client/popups/land/UiCheckExpandPopup.h"

#include "client/farm/FarmPopups.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiCheckExpandPopup, UiPopupBase);

static Fills fillCheckExpand(FarmPopups::ShowUiCheckExpandPopup, MainPopupManager::ShowUiCheckExpandPopup);

POPUP_SAMPLE(UiCheckExpandPopup) {
    Popups::Show<UiCheckExpandPopup>([] {}, 1);
}

constexpr float POSITION_X = 250;

void UiCheckExpandPopup::Init(std::function<void()> buttonEvent, int direction) {
    button->OnClick([this, buttonEvent] {
        buttonEvent();
        Close();
    });
    const Master::ExpansionCost* cost = FarmService::GetCurrentExpansion();
    if (!cost) return Close();
    popupTransform->SetPosition(popupTransform->Position() + Vec2{float(direction) * POSITION_X, 0});
    coinCount->SetCount(cost->count, ItemType::ItemCoin::Get());
    itemCount->GetNode().SetActive(cost->item > 0);
    if (cost->item <= 0) return;
    const int itemId = MasterDataManager::Setting.GetIntValue("farm_expansion_item_id");
    itemCount->SetCount(cost->item, ItemType::ItemItem::CreateInstance(itemId));
}

}  // namespace Olvo
