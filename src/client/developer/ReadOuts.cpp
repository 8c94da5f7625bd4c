#include "client/developer/ReadOuts.h"

#include <malloc.h>

#include <algorithm>
#include <utility>

#include "base/Clock.h"
#include "base/Format.h"
#include "base/TextOf.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"

// In checked builds the heap is the sanitizer's, and the library's own figures are 0.
extern "C" [[gnu::weak]] size_t __sanitizer_get_heap_size();
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

namespace Olvo {

COMPONENT(ReadOut, Component);
COMPONENT(UiFpsText, ReadOut);
COMPONENT(UiMemoryText, ReadOut);

void ReadOut::Start() {
    subscriptions += UiDebugMenu::AddAction(debugTag, [this] { GetNode().SetActive(!GetNode().IsActiveSelf()); });
    GetNode().SetActive(false);
}

void UiFpsText::OnEnable() {
    lastUpdate = Clock::RealTime();
    StartRoutine(Tell());
}

// By the real clock: game time doesn't follow a long frame to its end.
void UiFpsText::Update() {
    const double now = Clock::RealTime();
    frame++;
    longest = std::max(longest, int((now - std::exchange(lastUpdate, now)) * 1000));
}

Routine UiFpsText::Tell() {
    while (true) {
        tmpro->SetText(TextOf(frame, "fps, ", longest, "ms"));
        frame = longest = 0;
        co_await Seconds(1);
    }
}

void MemoryChecker::Update() {
    const auto megabytes = [](size_t bytes) { return float(bytes >> 10) / 1024; };
    if (__sanitizer_get_heap_size) {
        Total = megabytes(__sanitizer_get_heap_size());
        Used = megabytes(__sanitizer_get_current_allocated_bytes());
        Unused = Total - Used;
        return;
    }
    const struct mallinfo2 heap = mallinfo2();
    Used = megabytes(heap.uordblks + heap.hblkhd);
    Unused = megabytes(heap.fordblks);
    Total = megabytes(heap.arena + heap.hblkhd);
}

void UiMemoryText::Update() {
    memory.Update();
    tmpro->SetText(Format("<b>Memory</b> Used: {0:F1} MB, Unused: {1:F1} MB, Total: {2:F1} MB", memory.Used,
                          memory.Unused, memory.Total));
}

}  // namespace Olvo
