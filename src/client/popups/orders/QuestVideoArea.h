#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class QuestCommon;
class UiButton;
class VideoQuestService;

// The video quest, above the other rows for as long as it can be done.
class QuestVideoArea : public Component {
public:
    void Awake() override;

private:
    void UpdateData();
    void SlideIn();
    void PlayVideo();
    void Receive(int64_t watchTime);

    Ref<QuestCommon> activeArea;
    Ref<UiButton> playVideoButton;
    Ref<Node> card, watchedArea;
    std::shared_ptr<VideoQuestService> service;
    Vec2 size;
    FIELDS(QuestVideoArea, activeArea, playVideoButton, card, watchedArea)
};

}  // namespace Olvo
