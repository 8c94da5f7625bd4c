#pragma once

#include <optional>

#include "client/popups/work/ProductionPopup.h"
#include "rules/work/AnimalProductionItemCollector.h"

namespace Olvo {

class AnimalProductionArea;

// A hut from within: each animal makes one thing at a time.
class AnimalProductionPopup : public ProductionPopup {
public:
    using ProductionPopup::Init;
    void Init(FacilityDeco& deco);
    void SetTutorialProgress() { SetProgress(0); }
    const std::vector<Ref<AnimalProductionArea>>& GetTutorialSlotList() const { return productionAreas; }

    void Update() override;

protected:
    void InitProductionItem() override;
    bool Take(int index, OptionalPosition position) override { return animalItemCollector->Add(index, position); }
    std::vector<int> TakeAll() override { return animalItemCollector->Complete(); }
    std::vector<int> Taken() const override { return animalItemCollector->CurrentTakeIndexList(); }
    void Collected() override;
    void Added(int index) override;
    void Pressed(PointerEvent& event) override;
    void Released(PointerEvent& event) override;

private:
    Vec2 HungryAnimalPos() const;
    void DragItem(int itemId, const PointerEvent& event);
    void Feed(int itemId, const AnimalProductionArea& area);
    void ExpandSlot();
    void SetProgress(int index);
    void PlaceProgress(const Node& pen);
    void HideProgress();
    bool Shorten();

    std::vector<Ref<AnimalProductionArea>> productionAreas;
    Ref<Node> timerTail;
    Ref<Image> itemImage;  // what the hut gives
    std::optional<AnimalProductionItemCollector> animalItemCollector;
    int selectSlotIndex = -1;  // whose timer is shown
    bool isTouchProductionArea = false;
    FIELDS(AnimalProductionPopup, productionAreas, timerTail, itemImage)
};

}  // namespace Olvo
