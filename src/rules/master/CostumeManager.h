/*
 * Sorts the costume rows by character once the table is initialised, so that asking for one
 * character does not walk through all rows. The groups hold pointers to the table's rows, not
 * copies.
 */
#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class CostumeManager : public IdEnabledDataManager<Costume> {
public:
    CostumeManager() : IdEnabledDataManager("Costume") {}

    const Rows<Costume>& GetCostumeByCharaId(int charaId) const {
        // Lets a reference be returned for a character without costumes too.
        static const Rows<Costume> NONE;
        const Rows<Costume>* found = byChara.Find(charaId);
        return found ? *found : NONE;
    }

    // Null when the character has none.
    const Costume* GetDefaultCostumeByCharaId(int charaId) const {
        // The first row of group 1 wins, in the table's order.
        for (const Costume* costume : GetCostumeByCharaId(charaId))
            if (costume->groupId == 1) return costume;
        Log::Warning("No default costume of the character ", charaId);
        return nullptr;
    }

protected:
    void OnInitialized() override {
        // Without this a second initialisation would add to the old groups and leave their earlier
        // pointers in them.
        byChara.Clear();
        for (const Costume* costume : GetValues()) byChara[costume->charaId].push_back(costume);
    }

private:
    Map<Rows<Costume>> byChara;
};

}  // namespace Olvo::Master
