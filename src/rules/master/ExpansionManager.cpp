/*
 * Looks up areas by the character they bring and lists those not yet expanded. OnInitialized
 * builds the character index that FindByCharaId reads.
 */
#include "rules/master/ExpansionManager.h"

namespace Olvo::Master {

ExpansionManager::ExpansionManager()
    : DictionaryDataManager(
          "Expansion", [](const Expansion& row) { return int(row.id); },
          [](const Expansion& row) { return row.id != 0; }) {}

void ExpansionManager::OnInitialized() {
    // The index points at table rows, so entries of an earlier fill must go.
    byChara.clear();
    // If two areas name the same character, the later row wins.
    for (const Expansion* area : GetValues())
        if (area->unlockChara > 0) byChara[area->unlockChara] = area;
}

Rows<Expansion> ExpansionManager::GetUnexpanded(const std::set<int>& expanded) const {
    Rows<Expansion> closed;
    for (const Expansion* area : GetValues())
        if (!expanded.count(area->id)) closed.push_back(area);
    return closed;
}

const Expansion* ExpansionManager::FindByCharaId(int charaId) const {
    const auto found = byChara.find(charaId);
    if (found != byChara.end()) return found->second;
    Log::Warning("No area brings the character ", charaId);
    return nullptr;
}

}  // namespace Olvo::Master
