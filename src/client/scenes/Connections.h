#pragma once

namespace Olvo {

// Fills the hooks through which the rules reach the screen, the browser and the services of phones.
void ConnectRules();

}  // namespace Olvo
