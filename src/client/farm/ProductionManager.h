#pragma once

namespace Olvo {

class FacilityDeco;

// Watches the work in all houses of a farm.
class ProductionManager {
public:
    void AddFacilityDeco(FacilityDeco& facilityDeco);
    bool IsProduction(const FacilityDeco& facilityDeco) const;
    void Update() {}
};

}  // namespace Olvo
