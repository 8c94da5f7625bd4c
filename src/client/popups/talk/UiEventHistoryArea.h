#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/records/StoryRecords.h"

namespace Olvo {

class Image;
class UiButton;
class UiText;

// One past event with rank, trophy and date: the last one in a profile (template EventHistoryArea), or a row of the
// list.
class UiEventHistoryArea : public Component {
public:
    // Without an entry it says so to the player themselves, and hides for anybody else.
    void Init(int userId, const Rec<UserData::EventHistory>& history);

    void OnClickHistoryButton();
    void Awake() override;

private:
    Ref<UiText> eventNameText, rankText, dateText;
    Ref<Image> trophyImage;
    Ref<Node> entry;  // holds all the above
    OptRef<Node> emptyText;
    OptRef<UiButton> historyButton;
    int userId = 0;
    FIELDS(UiEventHistoryArea, eventNameText, rankText, dateText, trophyImage, entry, emptyText, historyButton)
};

}  // namespace Olvo
