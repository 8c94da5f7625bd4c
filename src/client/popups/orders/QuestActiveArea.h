#pragma once

#include <functional>
#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class QuestService;
class UiButton;
class UiTextCountTotal;

// The side of a row that shows its quest: how far it is, and the button to receive or to swap it.
class QuestActiveArea : public Component {
public:
    void Init(std::shared_ptr<QuestService> quest, std::function<void()> onStatusChanged);
    void UpdateData();

private:
    void OnQuestProgressChanged(int count);

    Ref<UiTextCountTotal> progressCountTotal;
    Ref<UiButton> receiveButton, cancelButton;
    Ref<Node> clearedImage;
    std::shared_ptr<QuestService> service;
    FIELDS(QuestActiveArea, progressCountTotal, receiveButton, cancelButton, clearedImage)
};

}  // namespace Olvo
