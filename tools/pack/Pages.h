#pragma once

#include "Picture.h"

namespace Olvo::Pack {

// Places the pictures on pages, neighbours by name together and a very large one alone, writes their places into their
// sprites and gives the pages.
std::vector<Pixels> FillPages(std::vector<Picture>& pictures);

Pixels HalfOf(const Pixels& page);

}  // namespace Olvo::Pack
