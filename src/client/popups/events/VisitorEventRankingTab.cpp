/*
 * Asks the service for a ranking until it is ready and then builds the scroll list from it. Which
 * picks the ranking, so the follow tab shares all of this code.
 */
#include "client/popups/events/VisitorEventRankingTab.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "client/popups/events/VisitorEventRankScrollItem.h"
#include "client/ui/UiScrollList.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

COMPONENT(VisitorEventRankingTab, Component);
COMPONENT(VisitorEventFollowTab, VisitorEventRankingTab);

void VisitorEventRankingTab::Update() {
    if (initialized) return;
    VisitorEventService::Fetch(Which());
    if (VisitorEventService::IsReady(Which())) CreateListItem();
}

void VisitorEventRankingTab::CreateListItem() {
    // Ends the asking in Update; a ranking that changes later does not rebuild the rows.
    initialized = true;
    std::vector<std::shared_ptr<VisitorEventRankScrollItemData>> rows;
    for (const auto& status : VisitorEventService::GetRanking(Which()))
        rows.emplace_back(std::make_shared<VisitorEventRankScrollItemData>())->visitorEventStatus = status;
    uiLoading->SetActive(false);
    // True for an empty ranking as well as for one that holds just the player, so a follow list
    // without others shows the text beside the player's own row.
    emptyText->SetActive(std::ranges::all_of(VisitorEventService::GetRanking(Which()), [](const auto& status) {
        return status->userId == LocalSaveDataService::GetUserId();
    }));
    scrollList->Init(scrollItemBase);
    scrollList->AddContent(rows);
}

}  // namespace Olvo
