#pragma once

#include <optional>

#include "client/popups/work/ProductionPopup.h"
#include "rules/work/ReservedProductionItemCollector.h"

namespace Olvo {

class ReservedArea;
class ReservedProductionArea;

// A factory from within: one product is being made, the next orders wait in a queue.
class ReservedProductionPopup : public ProductionPopup {
public:
    using ProductionPopup::Init;
    void Init(FacilityDeco& deco);
    Vec2 GetProductionAreaPos() const;

    void Update() override;

protected:
    void InitProductionItem() override;
    bool Take(int index, OptionalPosition position) override;
    std::vector<int> TakeAll() override { return reservedItemCollector->Complete(); }
    std::vector<int> Taken() const override { return reservedItemCollector->CurrentTakeIndexList(); }
    void Collected() override;

private:
    void ListenToList();
    void Order(int itemId);
    void ExpandSlot();
    void SetProgress();
    bool Shorten();

    Ref<ReservedProductionArea> productionArea;
    std::vector<Ref<ReservedArea>> reservedAreas;
    std::optional<ReservedProductionItemCollector> reservedItemCollector;
    FIELDS(ReservedProductionPopup, productionArea, reservedAreas)
};

}  // namespace Olvo
