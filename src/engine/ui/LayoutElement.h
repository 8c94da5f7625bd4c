#pragma once
// What a child asks of the group around it.

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class LayoutElement : public Component {
public:
    static constexpr float NONE = -1;

    // The size the group makes it; where there is none, it keeps its own.
    Vec2 GetPreferredSize() const { return preferred; }
    void SetPreferredSize(Vec2 size);
    void SetPreferredHeight(float height) { SetPreferredSize({preferred.x, height}); }
    bool IsIgnored() const { return ignored; }  // the group leaves it where it is

private:
    Vec2 preferred{NONE, NONE};
    bool ignored = false;
    FIELDS(LayoutElement, preferred, ignored)
};

}  // namespace Olvo
