#pragma once
// Music and sound effects written as notes, rendered to samples by the packer.
// The form is told in content/sounds/README.md.

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Olvo::Notes {

constexpr int RATE = 32000;

// Stereo samples, left and right in turn. Empty when the text is wrong; `why` then names the line.
std::vector<int16_t> Render(std::string_view text, std::string& why);

std::string ToWav(const std::vector<int16_t>& stereo);

}  // namespace Olvo::Notes
