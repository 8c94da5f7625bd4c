#pragma once

#include <optional>

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class FacilityManager : public IdEnabledDataManager<Facility> {
public:
    FacilityManager() : IdEnabledDataManager("Facility") {}

    // All facilities by decoration, and those of one decoration: empty when it is no facility.
    const Map<Rows<Facility>>& GetDecoIdLookup() const { return byDeco; }
    const Rows<Facility>& GetByDecoId(int decoId) const;

    // Decoration and how many more of it the level brings.
    std::vector<std::pair<int, int>> GetUnlockedDecoList(int level) const;

    // Of one more slot after `count` were bought: coins for a hut, jewels for a factory. None: not for sale.
    std::optional<int> GetPriceSlot(int facilityId, int count) const;

protected:
    void OnInitialized() override;

private:
    Map<Rows<Facility>> byDeco;
};

}  // namespace Olvo::Master
