#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiTextTime;

// The goods of the day, and how long they stay.
class DailyTabContent : public Component {
public:
    static constexpr float RESTOCK_SECONDS = 0.5f;  // the shelves stay empty for so long when the day turns

    void Awake() override;
    void Update() override;

private:
    void AddItemButtons();
    void RemoveAndAddItemButtons();
    void UpdateRemainingTime(int64_t remainingMilliSec);
    void SetAreasActive(bool active);

    Ref<Node> dailyTextTimeArea, dailyScrollContent;
    Ref<UiTextTime> dailyTextTime;
    const Template* shopButtonPrefab = nullptr;
    const Template* pickupShopButtonPrefab = nullptr;
    const Template* shopLockedSlotPrefab = nullptr;
    float hiddenTime = 0;
    FIELDS(DailyTabContent, dailyTextTimeArea, dailyTextTime, dailyScrollContent, shopButtonPrefab,
           pickupShopButtonPrefab, shopLockedSlotPrefab)
};

}  // namespace Olvo
