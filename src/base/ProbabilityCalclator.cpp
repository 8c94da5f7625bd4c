#include "base/ProbabilityCalclator.h"

#include <charconv>

#include "base/Random.h"

namespace Olvo::ProbabilityCalclator {

bool DetectFromPercent(float percent) {
    // A draw as fine as the number is written: 12.5 is tested in thousandths.
    char digits[64];
    const std::string_view text(
        digits, size_t(std::to_chars(digits, digits + sizeof digits, percent, std::chars_format::fixed).ptr - digits));
    const size_t point = text.find('.');
    int scale = 1;
    for (size_t i = point; point != std::string_view::npos && i + 1 < text.size() && scale < 10000000; i++) scale *= 10;
    return Random::Range(0, 100 * scale) < int64_t(double(percent) * scale + 1e-4);
}

size_t PickIndex(std::span<const float> weights) {
    float sum = 0;
    for (const float weight : weights) sum += weight;
    float rest = Random::Range(0.0f, sum);
    size_t last = 0;
    for (size_t i = 0; i < weights.size(); i++) {
        rest -= weights[i];
        if (weights[i] > 0) last = i;
        if (rest <= 0 && weights[i] > 0) return i;
    }
    return last;  // rounding may leave a small rest
}

}  // namespace Olvo::ProbabilityCalclator
