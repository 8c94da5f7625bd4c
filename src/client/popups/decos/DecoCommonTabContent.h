#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "client/popups/decos/CatalogueEntry.h"

namespace Olvo {

class CategoryButton;
class ScrollView;
class UiText;

// What both pages of the catalogue are: a list of entries under a row of filters.
class DecoCommonTabContent : public Component {
public:
    void Init(std::function<void()> onFilter = nullptr);
    void AddEntry(CatalogueEntry& entry);  // it begins under the filter of this moment
    void ShowWhetherEmpty();               // once all are there
    void CategoryChanged(int categoryType);

    ScrollView& GetScrollView() const;

private:
    void ShowTitle();

    Ref<ScrollView> scrollRect;
    Ref<Node> emptyText;
    std::vector<Ref<CategoryButton>> categoryButtons;
    Ref<UiText> categoryText;
    int currentFilterType = CatalogueEntry::FILTER_TYPE_ALL;
    std::vector<Ref<CatalogueEntry>> entries;
    std::function<void()> onFilter;
    FIELDS(DecoCommonTabContent, scrollRect, emptyText, categoryButtons, categoryText)
};

}  // namespace Olvo
