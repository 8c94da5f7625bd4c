#pragma once

#include "Picture.h"

namespace Olvo::Pack {

// Places the pictures on pages of at most that side, neighbours in the list together and a larger one alone; writes
// their places into their sprites and gives the pages.
std::vector<Pixels> FillPages(std::vector<Picture>& pictures, int side);

Pixels HalfOf(const Pixels& page);

}  // namespace Olvo::Pack
