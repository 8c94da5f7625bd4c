#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Template;

// The lines between the cells, shown while something is moved.
class GridLineCreator : public Component {
public:
    void Awake() override;

private:
    const Template* m_lineRendererPrefab = nullptr;
    FIELDS(GridLineCreator, m_lineRendererPrefab)
};

}  // namespace Olvo
