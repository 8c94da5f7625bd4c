#include "base/BlankWatch.h"

#include <cxxabi.h>

#include <cstdlib>
#include <cstring>
#include <string>
#include <utility>

#include "base/Log.h"

namespace Olvo {

static std::string ReadableName(const std::type_info& type) {
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    const std::string name = readable ? readable : type.name();
    std::free(readable);
    return name;
}

BlankWatch::BlankWatch(const void* blank, size_t size, const std::type_info& type, void (*reset)())
    : blank(blank), untouched(size), type(type), reset(reset), next(std::exchange(first, this)) {
    std::memcpy(untouched.data(), blank, size);
}

bool BlankWatch::IsWritten() const { return std::memcmp(untouched.data(), blank, untouched.size()) != 0; }

void BlankWatch::Renew() {
    const bool warns = !hasWarned && IsWritten();
    reset();
    std::memcpy(untouched.data(), blank, untouched.size());
    if (!warns) return;
    hasWarned = true;
    Log::Warning("something was written through a null ", ReadableName(type), " and is lost");
}

void BlankWatch::CheckAll() {
    for (BlankWatch* watch = first; watch; watch = watch->next)
        if (watch->IsWritten()) watch->Renew();
}

}  // namespace Olvo
