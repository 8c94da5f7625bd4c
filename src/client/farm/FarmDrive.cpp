// Words of drives for the farm: `cell 12 40` taps a cell, `wheel -3` turns the mouse wheel over the screen's middle.

#include <cstdlib>

#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "engine/Drive.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Surface.h"
#include "engine/ui/Pointers.h"

namespace Olvo {

// The step carries the surface point to tap, and a cell whose point lies off the screen is
// refused. atoi turns a word that is no number into 0, so `cell a 7` means cell 0 7.
static Drive::Step TapCell(const Drive::Words& arguments) {
    const Camera* camera = FarmManager::FarmCamera();
    if (arguments.size() != 2) return {false, "cell X Y"};
    if (!camera) return {false, "the farm isn't there yet"};
    const Cell cell{std::atoi(arguments[0].c_str()), std::atoi(arguments[1].c_str())};
    const Vec2 at = camera->ToSurface(GridCalculator::GridPositonToWorldPosition(cell) - Vec2{0, 30});
    if (!Rect{{0, 0}, Surface::Size()}.Contains(at)) return {false, "the cell is out of view"};
    return {true, "", true, at};
}

static Drive::Step TurnWheel(const Drive::Words& arguments) {
    if (arguments.size() != 1) return {false, "wheel NOTCHES"};
    Pointers::Wheel(Surface::Size() / 2, float(std::atof(arguments[0].c_str())));
    return {};
}

// Nothing reads this value: its initialiser runs as the program starts and registers both words.
[[maybe_unused]] static const bool known = [] {
    Drive::AddWord("cell", TapCell);
    Drive::AddWord("wheel", TurnWheel);
    return true;
}();

}  // namespace Olvo
