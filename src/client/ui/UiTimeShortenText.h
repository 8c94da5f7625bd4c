#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiItemCount;

// The jewels that it costs to finish a timer now.
class UiTimeShortenText : public Component {
public:
    void SetEndTime(int64_t time);
    bool IsEnded() const { return ended; }

    void Update() override { Refresh(); }

private:
    void Refresh();

    OptRef<UiItemCount> itemCount;  // else the one of its own node
    int64_t endTime = 0;
    bool ended = false;
    FIELDS(UiTimeShortenText, itemCount)
};

}  // namespace Olvo
