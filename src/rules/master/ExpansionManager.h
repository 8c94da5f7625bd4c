#pragma once

#include <set>
#include <unordered_map>

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

// The areas that are closed at the start.
class ExpansionManager : public DictionaryDataManager<Expansion, int> {
public:
    ExpansionManager();

    const Expansion* FindById(int id) const { return Find(id); }  // null: open from the start

    Rows<Expansion> GetUnexpanded(const std::set<int>& expanded) const;

    // The area that brings a character, or null.
    const Expansion* FindByCharaId(int charaId) const;

protected:
    void OnInitialized() override;

private:
    std::unordered_map<int, const Expansion*> byChara;
};

}  // namespace Olvo::Master
