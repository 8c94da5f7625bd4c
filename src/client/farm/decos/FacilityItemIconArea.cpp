/*
 * Keeps one icon and a count for each kind of item, and fits the balloon to the number of kinds.
 * AddItem and RemoveItem both end in SetLayout when a kind appears or disappears.
 */
#include "client/farm/decos/FacilityItemIconArea.h"

#include <algorithm>

#include "client/assets/SpriteManager.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(FacilityItemIconArea, Component);

constexpr float ICON_WIDTH = 60, MARGIN = 20;

std::vector<FacilityItemIconArea::Item>::iterator FacilityItemIconArea::Find(int itemId) {
    return std::ranges::find(items, itemId, &Item::id);
}

void FacilityItemIconArea::AddItem(int itemId, int count) {
    if (auto known = Find(itemId); known != items.end()) {
        // The width depends on the kinds and not on their counts, so no new layout is needed.
        known->count += count;
        return;
    }
    Picture* icon = CopyAs<Picture>(itemIcon, &itemArea->GetNode());
    if (!icon) return;
    icon->SetSprite(SpriteManager::GetItemSprite(itemId));
    icon->GetNode().SetLayer(itemArea->GetNode().Layer());
    items.push_back({itemId, count, &icon->GetNode()});
    SetLayout();
}

void FacilityItemIconArea::RemoveItem(int itemId, int count) {
    const auto known = Find(itemId);
    if (known == items.end()) return;
    known->count -= count;
    // A count of 3 less 1 leaves the icon; at zero or below, the kind goes.
    if (known->count > 0) return;
    if (known->icon) known->icon->Destroy();
    items.erase(known);
    SetLayout();
}

void FacilityItemIconArea::SetLayout() {
    GetNode().SetActive(!items.empty());
    // Two kinds give a width of 120, a balloon of 140 with its margin, and icons at -30 and 30.
    // With none left, the balloon is hidden.
    const float width = ICON_WIDTH * float(items.size());
    const Vec2 size{width + MARGIN, itemArea->GetSize().y}, half = size / 2;
    itemArea->SetSize(size);
    if (Outline* outline = itemArea->Get<Outline>())
        outline->SetPoints({-half, {half.x, -half.y}, half, {-half.x, half.y}});
    for (size_t i = 0; i < items.size(); i++)
        items[i].icon->SetPosition({(float(i) + 0.5f) * ICON_WIDTH - width / 2, items[i].icon->Position().y});
}

}  // namespace Olvo
