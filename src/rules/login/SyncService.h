#pragma once

#include <cstdint>

namespace Olvo {

// Asks the server now and then what has changed. The reply names versions only: whoever owns a slice compares it with
// what it holds and loads it anew. It takes its place with Receives<SyncData>.
class SyncService {
public:
    static void InitTime();
    static void Update(int64_t now);
    static void Sync(int64_t now);
    static void ForceSync();
};

}  // namespace Olvo
