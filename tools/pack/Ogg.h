#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Olvo::Pack {

// Stereo samples as an Ogg Vorbis file; empty when the encoder refuses.
std::string ToOgg(const std::vector<int16_t>& stereo, int rate);

}  // namespace Olvo::Pack
