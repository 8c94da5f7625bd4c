/*
 * Declares the reward tab, the data of its rows and the rows themselves, which handle their own
 * button.
 */
#pragma once

#include "base/Fields.h"
#include "client/popups/events/EventRewardRow.h"
#include "client/ui/ScrollContent.h"
#include "engine/scene/Component.h"
#include "rules/records/EventRecords.h"

namespace Olvo {

class Button;
class UiScrollList;
class UiText;

// The ladder of the visitor event. Its steps are taken one by one.
class VisitorEventRewardTab : public Component {
public:
    void Start() override;

private:
    Ref<UiScrollList> scrollList;
    const Template* scrollItemBase = nullptr;
    Ref<UiText> pointText;
    FIELDS(VisitorEventRewardTab, scrollList, scrollItemBase, pointText)
};

// Carries one reward from the tab to the row that shows it.
struct VisitorRewardListItemData : ScrollContent {
    Rec<UserData::VisitorEventReward> rewardData;
};

// A step of the ladder. Update decides from the service whether it is marked as received and
// whether its button shows.
class VisitorRewardListItem : public EventRewardRow {
public:
    void Awake() override;
    void Update() override;

private:
    void ChangeContent(ScrollContent& content) override;
    void OnClickReceiveBtn();

    Ref<Button> reciveButton;
    // Null until ChangeContent has run; Update does nothing until then.
    Rec<UserData::VisitorEventReward> rewardData;
    FIELDS(VisitorRewardListItem, reciveButton)
};

}  // namespace Olvo
