#include "engine/device/LargePages.h"

#if defined(__GLIBC__) && !defined(__SANITIZE_ADDRESS__)
#include <malloc.h>
#include <sys/mman.h>

#include <cstdint>
#include <cstdlib>
#endif

namespace Olvo {

#if defined(__GLIBC__) && !defined(__SANITIZE_ADDRESS__)

static constexpr size_t ROOM = 512u << 20;  // address space only
static constexpr size_t LARGE_PAGE = 2u << 20;
static constexpr int LARGEST_FROM_HEAP = 32 << 20;

void UseLargePages() {
    static bool done = false;
    if (done) return;
    done = true;
    // The heap grows once and keeps what is given back, so all larger blocks come from this stretch.
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, int(ROOM));
    void* stretch = std::malloc(ROOM - LARGE_PAGE);
    if (stretch) {
        const uintptr_t from = (uintptr_t(stretch) + LARGE_PAGE) & ~uintptr_t(LARGE_PAGE - 1);
        madvise(reinterpret_cast<void*>(from), ROOM - 3 * LARGE_PAGE, MADV_HUGEPAGE);
        std::free(stretch);
    }
    mallopt(M_MMAP_MAX, 65536);
    mallopt(M_MMAP_THRESHOLD, LARGEST_FROM_HEAP);
}

#else

void UseLargePages() {}

#endif

}  // namespace Olvo
