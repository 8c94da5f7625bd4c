#pragma once

namespace Olvo {

class LocalServer;

// What drives can say of the game beside its farm: `wait idle`, `server off`, `server on`, `server fault PATH STATUS`.
void AddDriveWords(LocalServer& server);

}  // namespace Olvo
