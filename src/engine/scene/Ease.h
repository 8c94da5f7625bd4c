/*
 * Numbers and names the easing curves, so that content can store a curve and Eased can apply it to
 * a progress value.
 */
#pragma once

#include "base/Fields.h"

namespace Olvo {

// The numbers stand in templates and settings.
enum class Ease {
    // Later values count up from here, InQuad being 1, so a curve inserted in between would shift
    // the stored numbers.
    Linear = 0,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InSine,
    OutSine,
    InOutSine,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
};
ENUM_NAMES(Ease, Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart,
           InQuint, OutQuint, InOutQuint, InSine, OutSine, InOutSine, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
           InOutCirc, InBack, OutBack, InOutBack)

float Eased(Ease ease, float progress);

}  // namespace Olvo
