#pragma once
// content/templates/styles.xml: colours by name, and named sets of attributes that templates refer to with `style`.

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/scene/Geometry.h"

namespace Olvo::Styles {

using Attributes = std::vector<std::pair<std::string, std::string>>;

// Its own attributes come before those of the style it is based on. Null when there is none of this name.
const Attributes* Find(std::string_view name);
std::optional<Color> FindColor(std::string_view name);

void Read(const std::string& text, const std::string& path);  // adds to what there is

}  // namespace Olvo::Styles
