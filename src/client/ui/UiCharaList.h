#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Olvo {

// A row of neighbours' faces. The pictures that the template has are used first.
class UiCharaList : public Component {
public:
    void SetCharaList(const std::vector<int>& charaIds);
};

}  // namespace Olvo
