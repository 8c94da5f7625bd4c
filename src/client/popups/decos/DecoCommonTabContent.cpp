/*
 * Keeps the entries of a catalogue page and the filter they are shown under. Entries may arrive
 * one at a time: AddEntry applies the current filter to each, and ShowWhetherEmpty settles the
 * empty message when the last is in.
 */
#include "client/popups/decos/DecoCommonTabContent.h"

#include <algorithm>

#include "client/popups/decos/CategoryButton.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScrollView.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(DecoCommonTabContent, Component);

ScrollView& DecoCommonTabContent::GetScrollView() const { return *scrollRect; }

void DecoCommonTabContent::Init(std::function<void()> newOnFilter) {
    onFilter = std::move(newOnFilter);
    for (CategoryButton* button : categoryButtons) button->Init([this](int type) { CategoryChanged(type); });
    ShowTitle();
}

void DecoCommonTabContent::AddEntry(CatalogueEntry& entry) {
    entries.push_back(&entry);
    // This can only hide the empty message, never show it, so it doesn't appear while entries are
    // still being added.
    if (entry.Filter(currentFilterType)) emptyText->SetActive(false);
}

void DecoCommonTabContent::CategoryChanged(int categoryType) {
    // Set before the rest, as the title and the empty check both read it.
    currentFilterType = categoryType;
    ShowTitle();
    if (onFilter) onFilter();
    for (CatalogueEntry* entry : entries) entry->Filter(categoryType);
    ShowWhetherEmpty();
    scrollRect->SetContentPosition({});
}

void DecoCommonTabContent::ShowWhetherEmpty() {
    // With no entries at all none_of is true, so the message shows then too.
    emptyText->SetActive(
        std::ranges::none_of(entries, [this](CatalogueEntry* entry) { return entry->IsActive(currentFilterType); }));
}

void DecoCommonTabContent::ShowTitle() {
    switch (currentFilterType) {
        case CatalogueEntry::FILTER_TYPE_ALL: return categoryText->SetTextFromKey("popup_deco_filter_all");
        case CatalogueEntry::FILTER_TYPE_UNPLACED: return categoryText->SetTextFromKey("popup_deco_filter_unplaced");
        default: return categoryText->SetText(MasterDataManager::Localize.GetDecoCategoryName(currentFilterType));
    }
}

}  // namespace Olvo
