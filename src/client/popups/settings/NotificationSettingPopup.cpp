#include "client/popups/settings/NotificationSettingPopup.h"

#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "rules/settings/ScheduleType.h"

namespace Olvo {

COMPONENT(NotificationSettingCheckbox, Component);
COMPONENT(NotificationSettingPopup, UiPopupBase);

void NotificationSettingCheckbox::Init(const ScheduleType& scheduleType, const Sprite* picture) {
    text->SetTextFromKey(scheduleType.SettingLabelKey);
    icon->SetSprite(picture);
    Toggle* toggle = Get<Toggle>();
    toggle->SetOnQuietly(scheduleType.IsEnabled());
    subscriptions += toggle->OnChanged.Subscribe([scheduleType](bool on) { scheduleType.SetEnabled(on); });
}

void NotificationSettingPopup::Awake() {
    const auto kinds = ScheduleType::ScheduleList();
    for (size_t i = 0; i < kinds.size(); i++)
        if (auto* row = CopyAs<NotificationSettingCheckbox>(notificationSettingCheckboxPrefab, parent))
            row->Init(kinds[i], i < icons.size() ? icons[i] : nullptr);
}

}  // namespace Olvo
