#pragma once

namespace Olvo {

namespace Master {
struct Deco;
struct Facility;
}  // namespace Master

// What the catalogue asks the farm to place.
struct PlacingDeco {
    const Master::Deco* deco = nullptr;
    int unusedNum = 0;                           // pieces in stock
    const Master::Facility* facility = nullptr;  // of a building or field
};

}  // namespace Olvo
