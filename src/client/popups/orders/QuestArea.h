#pragma once

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class QuestActiveArea;
class QuestLockedArea;
class QuestService;

// One row of the quest board. It has two sides: the quest, and the wait for the next one.
class QuestArea : public Component {
public:
    void Init(std::shared_ptr<QuestService> quest, int64_t now);

private:
    void UpdateData(int64_t now);
    void OnStatusChanged();
    void RemoveArea();

    Ref<Image> background;
    Ref<QuestActiveArea> activeArea;
    Ref<QuestLockedArea> lockedArea;
    std::shared_ptr<QuestService> service;
    FIELDS(QuestArea, background, activeArea, lockedArea)
};

}  // namespace Olvo
