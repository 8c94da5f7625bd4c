#include "client/ui/ItemTypes.h"

#include "base/Log.h"
#include "client/assets/SpriteManager.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/TemplateField.h"
#include "rules/decos/DecoListService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"

namespace Olvo::ItemType {

// The returned function holds the subscription: what is called is over.
template <class Handler, class... Args>
static std::function<void()> Listen(Event<Args...>& event, Handler handler) {
    auto subscription = std::make_shared<Subscription>(event.Subscribe(std::move(handler)));
    return [subscription] { subscription->End(); };
}

std::function<void()> ItemBase::AddRefreshListener(std::function<void()>) const {
    return [] {};
}

const Sprite* ItemConstant::GetSprite() const { return Sprites::Find(spriteName); }

// --- Coins and jewels ----------------------------------------------------------------------

int ItemCoin::GetHavingCount() const { return CoreDataService::GetCoin(); }

const ItemPtr& ItemCoin::Get(bool hasOutline) {
    static const ItemPtr plain = std::make_shared<ItemCoin>("coin"),
                         outlined = std::make_shared<ItemCoin>("coin_outline");
    return hasOutline ? outlined : plain;
}

int ItemJewel::GetHavingCount() const { return CoreDataService::GetJewel(); }

std::function<void()> ItemJewel::AddRefreshListener(std::function<void()> refresh) const {
    return Listen(CoreDataService::OnJewelCountChanged,
                  [refresh = std::move(refresh)](int, int, OptionalPosition) { refresh(); });
}

const ItemPtr& ItemJewel::Get(bool hasOutline) {
    static const ItemPtr plain = std::make_shared<ItemJewel>("jewel"),
                         outlined = std::make_shared<ItemJewel>("jewel_outline");
    return hasOutline ? outlined : plain;
}

// --- Items and decorations -----------------------------------------------------------------

std::shared_ptr<ItemItem> ItemItem::CreateInstance(int itemId) {
    auto item = std::make_shared<ItemItem>();
    item->itemId = itemId;
    return item;
}

const Sprite* ItemItem::GetSprite() const { return SpriteManager::GetItemSprite(itemId); }
int ItemItem::GetHavingCount() const { return ItemListService::CountItem(itemId); }

std::string ItemItem::ConvertDisplayCount(bool limited, int count) const {
    return limited ? ItemListService::ConvertLimitedCount(itemId, count) : std::to_string(count);
}

std::function<void()> ItemItem::AddRefreshListener(std::function<void()> refresh) const {
    using Changes = std::vector<ItemListService::ItemCountChangedData>;
    return Listen(ItemListService::OnItemCountsChanged,
                  [id = itemId, refresh = std::move(refresh)](const Changes& changes, OptionalPosition) {
                      for (const auto& change : changes)
                          if (change.itemId == id) return refresh();
                  });
}

std::shared_ptr<ItemDeco> ItemDeco::CreateInstance(int decoId) {
    auto deco = std::make_shared<ItemDeco>();
    deco->decoId = decoId;
    return deco;
}

const Sprite* ItemDeco::GetSprite() const { return SpriteManager::GetDecoThumbSprite(decoId); }
int ItemDeco::GetHavingCount() const { return DecoListService::CountDeco(decoId); }

bool ReadField(std::string_view text, ItemPtr& value) {
    int32_t itemId = 0;
    if (text == "coin" || text == "coin_outline") value = ItemCoin::Get(text != "coin");
    else if (text == "jewel" || text == "jewel_outline") value = ItemJewel::Get(text != "jewel");
    else if (Olvo::ReadField(text, itemId)) value = ItemItem::CreateInstance(itemId);
    return value != nullptr;
}

}  // namespace Olvo::ItemType
