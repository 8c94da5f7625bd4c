#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiText;

// Covers the way to another farm, with its name as soon as that is known.
class ChangeFarmBlocker : public Component {
public:
    void Init(int targetId);  // 0: the player's own
    void SetFarmName(const std::string& farmName, const std::string& farmLang);

private:
    Routine WaitForName(int targetId);

    Ref<Node> textLayout;
    Ref<UiText> farmNameText;
    RoutineHandle waiting;
    FIELDS(ChangeFarmBlocker, textLayout, farmNameText)
};

}  // namespace Olvo
