/*
 * Runs jobs at once or in threads of their own, chained so that each waits for the one before.
 */
#include "base/Disk.h"

#include <utility>

namespace Olvo::Disk {

static bool isBehind = false;
static std::future<void> lastJob;  // its destructor waits

// Waits first, so that a job done at once can't overtake an earlier one.
void SetBehind(bool on) {
    Finish();
    isBehind = on;
}

void Finish() {
    if (lastJob.valid()) lastJob.get();
}

void Enqueue(std::function<void()> work) {
    if (!isBehind) return work();
    lastJob = std::async(std::launch::async, [before = std::move(lastJob), work = std::move(work)]() mutable {
        if (before.valid()) before.get();
        // The exchange destroys what the job has captured before its future becomes ready.
        std::exchange(work, nullptr)();
    });
}

}  // namespace Olvo::Disk
