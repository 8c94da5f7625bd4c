#pragma once

#include "engine/scene/Component.h"

namespace Olvo {

// On a mark that leads to the album. A new page shows it when its picture has flown to the menu.
class AlbumBadge : public Component {
public:
    void Awake() override;

private:
    void UpdateExclamation();
};

}  // namespace Olvo
