#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class QuestService;
class UiTimeGauge;
class UiTimeShortenButton;

// The side of a row that counts down to its next quest.
class QuestLockedArea : public Component {
public:
    void Init(std::shared_ptr<QuestService> quest, std::function<void()> onChanged);
    void UpdateData();

private:
    Ref<UiTimeGauge> timeGauge;
    Ref<UiTimeShortenButton> timeShortenButton;
    std::shared_ptr<QuestService> service;
    std::function<void()> onStatusChanged;
    FIELDS(QuestLockedArea, timeGauge, timeShortenButton)
};

}  // namespace Olvo
