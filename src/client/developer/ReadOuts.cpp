#include "client/developer/ReadOuts.h"

#include <malloc.h>

#include <algorithm>
#include <utility>

#include "base/Clock.h"
#include "base/Format.h"
#include "base/TextOf.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(ReadOut, Component);
COMPONENT(UiFpsText, ReadOut);
COMPONENT(UiMemoryText, ReadOut);

void ReadOut::Start() {
    subscriptions += UiDebugMenu::AddAction(debugTag, [this] { GetNode().SetActive(!GetNode().IsActiveSelf()); });
    GetNode().SetActive(false);
}

void UiFpsText::Update() {
    frame++;
    longest = std::max(longest, int(Clock::DeltaTime() * 1000));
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
