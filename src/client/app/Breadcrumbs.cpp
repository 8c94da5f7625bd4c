#include "client/app/Breadcrumbs.h"

#include "base/TextOf.h"

namespace Olvo::Breadcrumbs {

static constexpr size_t KEPT = 50;
static std::deque<std::string> latest;

void Leave(std::string_view text, std::string_view name) {
    latest.push_back(TextOf(text, " name=", name));
    if (latest.size() > KEPT) latest.pop_front();
}

const std::deque<std::string>& Latest() { return latest; }

}  // namespace Olvo::Breadcrumbs
