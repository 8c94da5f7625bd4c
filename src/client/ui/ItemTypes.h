#pragma once
// What a price or reward widget shows: a picture, and how many of it the player holds.

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace Olvo {

struct Sprite;

namespace ItemType {

class ItemBase {
public:
    virtual ~ItemBase() = default;
    virtual const Sprite* GetSprite() const = 0;
    virtual int GetHavingCount() const = 0;
    virtual std::string ConvertDisplayCount(bool, int count) const { return std::to_string(count); }

    // Calls `refresh` when the count changes, until the function that it gives back is called.
    virtual std::function<void()> AddRefreshListener(std::function<void()> refresh) const;
};

using ItemPtr = std::shared_ptr<const ItemBase>;

// Coins and jewels: their pictures are plain or have an outline. There is one object for each look.
class ItemConstant : public ItemBase {
public:
    explicit ItemConstant(std::string_view spriteName) : spriteName(spriteName) {}
    const Sprite* GetSprite() const override;

private:
    std::string_view spriteName;
};

// Doesn't tell when the count changes: its owner sets it again.
class ItemCoin : public ItemConstant {
public:
    using ItemConstant::ItemConstant;
    int GetHavingCount() const override;
    static const ItemPtr& Get(bool hasOutline = false);
};

class ItemJewel : public ItemConstant {
public:
    using ItemConstant::ItemConstant;
    int GetHavingCount() const override;
    std::function<void()> AddRefreshListener(std::function<void()> refresh) const override;
    static const ItemPtr& Get(bool hasOutline = false);
};

class ItemItem : public ItemBase {
public:
    static std::shared_ptr<ItemItem> CreateInstance(int itemId);
    const Sprite* GetSprite() const override;
    int GetHavingCount() const override;
    std::string ConvertDisplayCount(bool limited, int count) const override;
    std::function<void()> AddRefreshListener(std::function<void()> refresh) const override;

private:
    int itemId = 0;
};

class ItemDeco : public ItemBase {
public:
    static std::shared_ptr<ItemDeco> CreateInstance(int decoId);
    const Sprite* GetSprite() const override;
    int GetHavingCount() const override;  // placed ones too

private:
    int decoId = 0;
};

// In templates: coin, coin_outline, jewel, jewel_outline or the id of an item.
bool ReadField(std::string_view text, ItemPtr& value);

}  // namespace ItemType

using ItemType::ItemPtr;

}  // namespace Olvo
