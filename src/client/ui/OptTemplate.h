#pragma once

#include <string_view>

#include "engine/scene/TemplateField.h"

namespace Olvo {

// A template that a component can do without.
struct OptTemplate {
    const Template* source = nullptr;
    operator const Template*() const { return source; }
};

inline bool ReadField(std::string_view text, OptTemplate& value) { return ReadField(text, value.source); }

}  // namespace Olvo
