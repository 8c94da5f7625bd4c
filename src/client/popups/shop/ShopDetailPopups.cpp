/*
 * Turns a shop item into a callable that opens the popup about its content. For only stores the
 * id, so names and texts are looked up when the button is pressed, not when the card is built.
 * Loot boxes have an entry of their own, because their text is made from the list of items in the
 * service. The text popups made here need a popup stack and do nothing without one.
 */
#include "client/popups/shop/ShopDetailPopups.h"

#include "client/assets/AssetBundleManager.h"
#include "client/farm/decos/StillDeco.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/Popups.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/TemplatePlan.h"
#include "rules/master/MasterDataManager.h"
#include "rules/shop/LimitedShopService.h"
#include "rules/shop/ShopDetailsService.h"

namespace Olvo {

// A missing prefab or plan counts as still, so the text promises no motion that can't be
// confirmed.
static ShopDetailsService::Motion MotionOfDeco(int decoId) {
    const Template* source = AssetBundleManager::GetDecoPrefab(decoId);
    const TemplatePlan* plan = source ? source->Plan() : nullptr;
    if (!plan) return ShopDetailsService::Motion::STILL;
    // The inner loop climbs from each component's class through its bases, so a class derived from
    // StillDeco makes the deco still as well.
    for (const ComponentPlan& component : plan->components)
        for (const ComponentClass* kind = component.kind; kind; kind = FindClass(kind->base))
            if (kind->type == typeid(StillDeco)) return ShopDetailsService::Motion::STILL;
    return ShopDetailsService::Motion::ANIMATED;
}

// The target id is copied into the callable, which therefore doesn't depend on the item living on.
std::function<void()> ShopDetailPopups::For(const ShopServiceItem& item) {
    switch (item.presentType) {
        case PresentType::ITEM: return std::bind_front(ShowItemInfoPopup, item.targetId);
        case PresentType::DECO: return std::bind_front(ShowDecoInfoPopup, item.targetId);
        case PresentType::RECIPE: return [recipeId = item.targetId] { MainPopupManager::ShowRecipePopup(recipeId); };
        case PresentType::BOX: return std::bind_front(ShowBoxInfoPopup, item.targetId);
        default: return nullptr;
    }
}

void ShopDetailPopups::ShowItemInfoPopup(int itemId) {
    const auto& texts = MasterDataManager::Localize;
    const Master::Item* item = MasterDataManager::Item.FindById(itemId);
    // An unknown id leaves the stack null too, which keeps the item from being dereferenced below.
    if (PopupManager* stack = item ? Popups::Stack() : nullptr)
        stack->CreateShortTextPopup(texts.GetItemName(itemId), texts.GetItemGuide(*item), false, false);
}

void ShopDetailPopups::ShowBoxInfoPopup(int boxId) {
    if (PopupManager* stack = Popups::Stack())
        stack->CreateLongTextPopup(MasterDataManager::Localize.GetBoxName(boxId),
                                   ShopDetailsService::GetBoxDetailText(boxId));
}

void ShopDetailPopups::ShowDecoInfoPopup(int decoId) {
    std::string text = ShopDetailsService::GetDecoDetailText(decoId, MotionOfDeco(decoId));
    // This relies on a text that isn't empty, since pop_back is undefined on an empty string.
    text.pop_back();  // the last line's end would leave a gap on the sheet
    if (PopupManager* stack = Popups::Stack())
        stack->CreateShortTextPopup(MasterDataManager::Localize.GetDecoName(decoId), text, true, true);
}

void ShopDetailPopups::ShowLootBoxItemPopup(const LootBoxLimitedShopService& lootBox) {
    PopupManager* stack = Popups::Stack();
    if (!stack) return;
    const auto& texts = MasterDataManager::Localize;
    // Every present type other than the costume box gets the recipe texts.
    if (lootBox.GetShopItem().presentType == PresentType::LOOT_BOX_COSTUME)
        stack->CreateLongTextPopup(texts.GetText("costume_lootbox_detail_title"),
                                   ShopDetailsService::GetCostumeLootboxText(lootBox.GetLootBoxItems()));
    else
        stack->CreateLongTextPopup(texts.GetText("recipe_lootbox_detail_title"),
                                   ShopDetailsService::GetRecipeLootboxText(lootBox.GetLootBoxItems()));
}

}  // namespace Olvo
