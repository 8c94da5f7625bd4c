#pragma once

#include "base/Fields.h"
#include "client/popups/events/EventRewardRow.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ScrollContent.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class UiScrollList;
class UiText;

// The ladder of the request event, only to be looked at: a delivery pays its steps by itself.
class RequestEventRewardPopup : public UiPopupBase {
public:
    void Start() override;

private:
    Ref<UiScrollList> scrollList;
    const Template* scrollItemBase = nullptr;
    Ref<UiText> pointText;
    FIELDS(RequestEventRewardPopup, scrollList, scrollItemBase, pointText)
};

struct RequestRewardListItemData : ScrollContent {
    Rec<UserData::RequestEventReward> rewardData;
};

class RequestRewardListItem : public EventRewardRow {
    void ChangeContent(ScrollContent& content) override;
};

}  // namespace Olvo
