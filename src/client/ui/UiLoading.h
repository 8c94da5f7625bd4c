#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class GroupAlpha;
class Image;

// A ring of dots that light up one after the other. The template holds the first, to the right of the middle.
// On a node with a GroupAlpha it appears softly, and not at all for a short wait.
class UiLoading : public Component {
public:
    void Awake() override;
    void OnEnable() override;
    void Update() override;

private:
    Ref<Image> image;
    std::vector<Ref<Image>> images;
    FIELDS(UiLoading, image)
};

}  // namespace Olvo
