#pragma once

#include "Picture.h"

namespace Olvo::Pack {

// Places the pictures on as few pages as fit, writes their places into their sprites and gives the pages.
std::vector<Pixels> FillPages(std::vector<Picture>& pictures);

}  // namespace Olvo::Pack
