#pragma once

#include <optional>

#include "client/farm/BaseFarm.h"

namespace Olvo {

struct PlacingDeco;

class PlayerFarm : public BaseFarm {
public:
    // Where the first play puts new things: a window of another shape may have pushed the view off that cell.
    std::optional<Cell> TutorialCell;

    void SetGridLineActive(bool active);
    void FarmPlacingDeco(const PlacingDeco& placingDeco);  // in the middle of the view
    bool FarmReset();  // ends what was begun on the farm; false when there was nothing

    void LevelChanged(int level) override;

private:
    Ref<Node> gridLinesObj;
    FIELDS(PlayerFarm, gridLinesObj)
};

// A visited farm differs by what it is built from.
class OtherFarm : public BaseFarm {
public:
    bool IsVisited() const override { return true; }
    void TakeOwnLayers();  // for all that stands on it now: templates name those of the player's farm
};

}  // namespace Olvo
