/*
 * Keeps the ordered faults and hands each request the first that fits its path, under one mutex
 * for both.
 */
#include "server/Fault.h"

#include "base/JsonType.h"

JSON_TYPE(Olvo::List<Olvo::Server::Fault>)

namespace Olvo::Server {

bool Faults::Order(const std::string& json) {
    List<Fault> ordered;
    if (!Json::Read(json, &ordered, Json::TypeOf<List<Fault>>(), nullptr)) return false;
    const std::lock_guard lock(mutex);
    if (ordered.empty()) faults.clear();
    faults.insert(faults.end(), ordered.begin(), ordered.end());
    return true;
}

std::optional<Fault> Faults::Next(const std::string& path) {
    const std::lock_guard lock(mutex);
    for (size_t i = 0; i < faults.size(); i++) {
        Fault& fault = faults[i];
        if (fault.path != "*" && fault.path != path) continue;
        // A fault still skipping doesn't end the search: a later entry may hit this same request.
        if (fault.skip > 0) {
            fault.skip--;
            continue;
        }
        const Fault hit = fault;
        // A count of 1 was the last hit; 0 fits neither branch and stays until an empty list is
        // ordered.
        if (fault.count == 1) faults.erase(faults.begin() + long(i));
        else if (fault.count > 1) fault.count--;
        return hit;
    }
    return std::nullopt;
}

}  // namespace Olvo::Server
