#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/events/VisitorEventService.h"

namespace Olvo {

class UiScrollList;

// Everybody who takes part. The rows are made once, when the list is there.
class VisitorEventRankingTab : public Component {
public:
    void Update() override;

protected:
    virtual VisitorEventService::Standing Which() const { return VisitorEventService::Standing::TOP; }

private:
    void CreateListItem();

    Ref<UiScrollList> scrollList;
    const Template* scrollItemBase = nullptr;
    Ref<Node> uiLoading, emptyText;
    bool initialized = false;
    FIELDS(VisitorEventRankingTab, scrollList, scrollItemBase, uiLoading, emptyText)
};

// The player and those they follow.
class VisitorEventFollowTab : public VisitorEventRankingTab {
    VisitorEventService::Standing Which() const override { return VisitorEventService::Standing::FOLLOW; }
};

}  // namespace Olvo
