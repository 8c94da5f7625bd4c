#pragma once

#include <functional>
#include <vector>

#include "client/popups/decos/RaritySprites.h"
#include "engine/scene/Component.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class DecoCommonTabContent;
class ScrollView;

// The catalogue's page of decorations, fields and buildings.
class CraftTabContent : public Component {
public:
    using OnDecoClicked = std::function<void(Vec2 position, const DecoPopupService::DecoStatus&)>;

    // It fills over some frames, as a routine of the popup: also while the other page is shown.
    void Init(Component& popup, const std::vector<RaritySprites>& allSprites, OnDecoClicked onDecoClicked,
              std::function<void()> onFilter);
    ScrollView& GetScrollView() const;

private:
    Routine Fill(std::vector<DecoPopupService::DecoStatus> decos);
    void AddButton(const DecoPopupService::DecoStatus& deco);

    const Template* decoButtonPrefab = nullptr;
    Ref<DecoCommonTabContent> tabContent;
    std::vector<RaritySprites> raritySprites;
    OnDecoClicked onDecoClicked;
    FIELDS(CraftTabContent, decoButtonPrefab, tabContent)
};

}  // namespace Olvo
