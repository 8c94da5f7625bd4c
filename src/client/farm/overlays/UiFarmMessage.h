#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Text;

// A few words over a point of the farm. They rise, fade and go.
class UiFarmMessage : public Component {
public:
    void Init(const std::string& message, Vec2 worldPosition);
    void Update() override;

private:
    void Place();

    Ref<Text> text;
    Vec2 farmPosition;
    float t = -1;  // seconds since it began to rise
    FIELDS(UiFarmMessage, text)
};

}  // namespace Olvo
