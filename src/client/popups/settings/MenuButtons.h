#pragma once
// Buttons of the menus that do something else than open a template.

#include "engine/scene/Component.h"

namespace Olvo {

class GoToTitleButton : public Component {
public:
    void Awake() override;
};

class ReviewButton : public Component {
public:
    void Awake() override;
};

}  // namespace Olvo
