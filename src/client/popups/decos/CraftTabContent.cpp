#include "client/popups/decos/CraftTabContent.h"

#include "base/CommonUtil.h"
#include "client/assets/AssetBundleManager.h"
#include "client/popups/decos/DecoButton.h"
#include "client/popups/decos/DecoCommonTabContent.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(CraftTabContent, Component);

ScrollView& CraftTabContent::GetScrollView() const { return tabContent->GetScrollView(); }

void CraftTabContent::Init(Component& popup, const std::vector<RaritySprites>& allSprites, OnDecoClicked onClicked,
                           std::function<void()> onFilter) {
    raritySprites = allSprites;
    onDecoClicked = std::move(onClicked);
    tabContent->Init(std::move(onFilter));
    std::vector<std::function<void()>> steps;
    for (const auto& deco :
         DecoPopupService::GetSortedDecoList(CoreDataService::GetLevel(), AssetBundleManager::IsDownloaded()))
        steps.push_back([this, deco] { AddButton(deco); });
    popup.StartRoutine(CommonUtil::DoHeavyActions(std::move(steps)));
}

void CraftTabContent::AddButton(const DecoPopupService::DecoStatus& deco) {
    auto* button = CopyAs<DecoButton>(decoButtonPrefab, GetScrollView().Content());
    if (!button) return;
    button->Init(deco, RaritySprites::Find(raritySprites, deco.rarity).smallSprite,
                 RaritySprites::Find(raritySprites, RaritySprites::UNAVALIABLE_RARITY).smallSprite,
                 [this, button, deco] { onDecoClicked(button->GetNode().WorldPosition(), deco); });
    tabContent->AddEntry(*button);
}

}  // namespace Olvo
