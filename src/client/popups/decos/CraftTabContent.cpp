/*
 * Fills the craft page with a button for each decoration in the sorted list. Init stores what the
 * buttons need and starts Fill on the popup; Fill first prepares the thumbnails over some frames,
 * then adds the buttons in small steps. Each button goes into the scroll view and is also
 * registered with the tab content.
 */
#include "client/popups/decos/CraftTabContent.h"

#include <algorithm>

#include "base/CommonUtil.h"
#include "client/assets/AssetBundleManager.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/decos/DecoButton.h"
#include "client/popups/decos/DecoCommon.h"
#include "client/popups/decos/DecoCommonTabContent.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "rules/master/MasterRecords.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(CraftTabContent, Component);

// An upper limit on the wait: after 20 frames the buttons are made even if some pictures aren't
// ready.
static constexpr int MOST_PICTURE_FRAMES = 20;

// A missing or unloaded sprite counts as ready, as there is nothing to prepare and it shouldn't
// hold up the rest. The on or off picture is chosen by the entry's status.
static bool PrepareThumb(const DecoPopupService::DecoStatus& entry) {
    const bool isOn = DecoCommon::StatusOf(entry) == DecoCommon::DecoStatusType::AVAILABLE;
    const Sprite* thumb = SpriteManager::GetDecoThumbSprite(entry.deco->id, isOn);
    return !thumb || !thumb->IsLoaded() || thumb->page->Prepare();
}

ScrollView& CraftTabContent::GetScrollView() const { return tabContent->GetScrollView(); }

void CraftTabContent::Init(Component& popup, const std::vector<RaritySprites>& allSprites, OnDecoClicked onClicked,
                           std::function<void()> onFilter) {
    raritySprites = allSprites;
    onDecoClicked = std::move(onClicked);
    tabContent->Init(std::move(onFilter));
    // Comes last, because AddButton reads the sprites and the callback stored above.
    popup.StartRoutine(
        Fill(DecoPopupService::GetSortedDecoList(CoreDataService::GetLevel(), AssetBundleManager::IsDownloaded())));
}

// The pictures come first, a strip each frame while the popup swells: drawn unprepared they would stop it.
Routine CraftTabContent::Fill(std::vector<DecoPopupService::DecoStatus> decos) {
    for (int frame = 0; frame < MOST_PICTURE_FRAMES; frame++) {
        co_await NextFrame();
        // Stops at the first picture that isn't ready, so a frame does no work on those behind it.
        if (std::ranges::all_of(decos, PrepareThumb)) break;
    }
    std::vector<std::function<void()>> steps;
    for (const auto& deco : decos) steps.push_back([this, deco] { AddButton(deco); });
    co_await NextFrame();
    co_await CommonUtil::DoHeavyActions(std::move(steps));
    // Only now are all entries in; asked earlier, the page could pass for empty.
    tabContent->ShowWhetherEmpty();
}

void CraftTabContent::AddButton(const DecoPopupService::DecoStatus& deco) {
    auto* button = CopyAs<DecoButton>(decoButtonPrefab, GetScrollView().Content());
    if (!button) return;
    // The button gets the sprite of its rarity and the one for unavailable entries. Its position
    // is read at the click, since scrolling moves it after it is made.
    button->Init(deco, RaritySprites::Find(raritySprites, deco.rarity).smallSprite,
                 RaritySprites::Find(raritySprites, RaritySprites::UNAVALIABLE_RARITY).smallSprite,
                 [this, button, deco] { onDecoClicked(button->GetNode().WorldPosition(), deco); });
    tabContent->AddEntry(*button);
}

}  // namespace Olvo
