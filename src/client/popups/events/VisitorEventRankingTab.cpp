#include "client/popups/events/VisitorEventRankingTab.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "client/popups/events/VisitorEventRankScrollItem.h"
#include "client/ui/UiScrollList.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(VisitorEventRankingTab, Component);
COMPONENT(VisitorEventFollowTab, VisitorEventRankingTab);

void VisitorEventRankingTab::Update() {
    if (initialized) return;
    VisitorEventService::Fetch(Which());
    if (VisitorEventService::IsReady(Which())) CreateListItem();
}

void VisitorEventRankingTab::CreateListItem() {
    initialized = true;
    std::vector<std::shared_ptr<VisitorEventRankScrollItemData>> rows;
    for (const auto& status : VisitorEventService::GetRanking(Which()))
        rows.emplace_back(std::make_shared<VisitorEventRankScrollItemData>())->visitorEventStatus = status;
    uiLoading->SetActive(false);
    emptyText->SetActive(rows.size() <= 1);
    scrollList->Init(scrollItemBase);
    scrollList->AddContent(rows);
}

}  // namespace Olvo
