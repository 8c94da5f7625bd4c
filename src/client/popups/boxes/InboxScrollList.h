#pragma once

#include "client/ui/ScrollContent.h"
#include "rules/boxes/InboxService.h"

namespace Olvo {

class Button;
class Image;
class UiScrollList;
class UiText;

// A page of the present box: what waits, or what was received.
class InboxScrollList : public Component {
public:
    bool Inisialized = false;

    void Init(const InboxService::Entries& entries);  // in place of those that it showed
    void RemoveListItem(const InboxService::Entries& entries);

private:
    const Template* scrollItemBase = nullptr;
    Ref<Node> emptyText;
    Ref<UiScrollList> scrollList;
    FIELDS(InboxScrollList, scrollItemBase, emptyText, scrollList)
};

struct InboxScrollItemData : ScrollContent {
    Rec<UserData::Inbox> inboxData;
};

// With its button it tells when the present came, without one when it was received.
class InboxScrollItem : public ScrollContentObj {
public:
    void Awake() override;

private:
    void ChangeContent(ScrollContent& content) override;

    Ref<UiText> titleText, messageText, countText, dateText;
    Ref<Image> itemImage;
    OptRef<Button> takeButton;
    Rec<UserData::Inbox> entry;
    FIELDS(InboxScrollItem, titleText, messageText, countText, dateText, itemImage, takeButton)
};

}  // namespace Olvo
