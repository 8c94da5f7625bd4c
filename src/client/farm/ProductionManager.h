#pragma once

#include <vector>

#include "base/Event.h"
#include "engine/scene/Ref.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

class BaseFarm;
class FacilityDeco;

// Watches the work in all finished houses of a farm: what is ready moves from its slot into the balloon above the
// house.
class ProductionManager {
public:
    using ProductionData = FacilityService::ProductionData;

    explicit ProductionManager(const BaseFarm& farm);

    Event<FacilityDeco&, const std::vector<int>&> OnCompletedProduction;  // with the items

    void AddFacilityDeco(FacilityDeco& facilityDeco);  // nothing when it is known
    void Update();

    bool IsProduction(const FacilityDeco& facilityDeco) const;
    const ProductionData& GetProductionData(int facilityId) const;  // empty when nobody works there
    Rec<UserData::FacilitySlotData> GetSlotData(int facilityId, int index) const;
    void GetProgressAndTimeLeft(int facilityId, int index, float& progress, float& timeLeft) const;  // 0 to 1, ms

    void StartReservedProduction(FacilityDeco& facilityDeco, int itemId, std::function<void()> onExecuted = nullptr);
    void StartAnimalProduction(FacilityDeco& facilityDeco, int itemId, int index,
                               std::function<void()> onExecuted = nullptr);
    bool ShortenReservedProduction(FacilityDeco& facilityDeco);
    bool ShortenAnimalProduction(FacilityDeco& facilityDeco, int index);
    bool ExpandReservedSlot(FacilityDeco& facilityDeco, std::function<void()> onApiSuccess);
    bool ExpandAnimalSlot(FacilityDeco& facilityDeco, std::function<void()> onExecuted);

    // Reads anew what the services know. What has ended meanwhile is reported, as it is by the operations above.
    void InitReservedFacility(FacilityDeco& facilityDeco) { Refresh(facilityDeco); }
    void InitAnimalFacility(FacilityDeco& facilityDeco) { Refresh(facilityDeco); }
    void RefleshReservedSlot();

private:
    struct House {
        int facilityId;
        Ref<FacilityDeco> deco;
        bool isFactory;
        ProductionData data;
    };
    void Read(House& house);
    void ReadAndReport(House& house);
    void Refresh(const FacilityDeco& facilityDeco);

    const BaseFarm& farm;       // its owner; nothing is collected on a visited one
    std::vector<House> houses;  // factories first, then huts, as they were finished
    Subscription updates;
};

}  // namespace Olvo
