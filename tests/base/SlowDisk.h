#pragma once

#include <future>

#include "base/Disk.h"

namespace Olvo {

// No job of the disk gets its turn until `Release`. Who waits for one meanwhile waits for ever.
class SlowDisk {
public:
    SlowDisk() {
        Disk::SetBehind(true);
        Disk::Enqueue([turn = released.get_future().share()] { turn.wait(); });
    }
    ~SlowDisk() { Release(); }

    void Release() {
        released = {};
        Disk::SetBehind(false);
    }

private:
    std::promise<void> released;
};

}  // namespace Olvo
