#pragma once

#include <vector>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class Image;
class UiText;
struct ScheduleType;

// A row that is the switch of one kind of reminder.
class NotificationSettingCheckbox : public Component {
public:
    void Init(const ScheduleType& scheduleType, const Sprite* picture);

private:
    Ref<UiText> text;
    Ref<Image> icon;
    FIELDS(NotificationSettingCheckbox, text, icon)
};

class NotificationSettingPopup : public UiPopupBase {
public:
    void Awake() override;

private:
    Ref<Node> parent;
    const Template* notificationSettingCheckboxPrefab = nullptr;
    std::vector<const Sprite*> icons;  // in the order of the kinds
    FIELDS(NotificationSettingPopup, parent, notificationSettingCheckboxPrefab, icons)
};

}  // namespace Olvo
