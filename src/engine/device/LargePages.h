#pragma once

namespace Olvo {

// Lets the memory of pictures come in pages of 2 MB instead of 4 kB: on virtual machines the first touch of each page
// costs more than reading the picture. Once, before anything large is allocated. Does nothing where it isn't known.
void UseLargePages();

}  // namespace Olvo
