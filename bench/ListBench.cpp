// One scroll step of a list of 10,000 entries costs what it costs with 100.

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

#include "client/ui/UiScrollList.h"
#include "engine/App.h"
#include "engine/assets/Archive.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"

namespace Olvo {

class BenchRow : public ScrollContentObj {
public:
    void ChangeContent(ScrollContent& content) override { shown = &content; }
    ScrollContent* shown = nullptr;
};
COMPONENT(BenchRow, ScrollContentObj);

constexpr int STEPS = 4000;
constexpr float STEP = 110;  // a line each time

static UiScrollList* Make(int count) {
    auto* list = CopyAs<UiScrollList>(Template::Find("BenchList"));
    list->Init(Template::Find("BenchRow1"));
    std::vector<UiScrollList::Content> contents;
    for (int i = 0; i < count; i++) contents.push_back(std::make_shared<ScrollContent>());
    list->AddContent(std::move(contents));
    return list;
}

// Nanoseconds for a step, back and forth over the first 80 lines.
static double Measure(UiScrollList& list) {
    ScrollView& view = *list.GetScrollView();
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < STEPS; i++) {
        const int line = i % 160 < 80 ? i % 160 : 160 - i % 160;
        view.SetContentPosition({0, STEP * float(line)});
        list.Update();
    }
    return std::chrono::duration<double, std::nano>(std::chrono::steady_clock::now() - start).count() / STEPS;
}

static int Run() {
    ContentText::UseFolder(SOURCE_DIR "/content");
    App::Open({"bench", 1280, 720, false, true});
    Archive::Load(PACKED_DIR "/internal.ab", "internal");
    Template::Define("BenchList", R"(<ScrollList size="600 500" contentSpace="0 10"/>)");
    Template::Define("BenchRow1", R"(<BenchRow size="200 100"/>)");
    UiScrollList* small = Make(100);
    UiScrollList* large = Make(10000);

    std::vector<double> ratios;
    for (int i = 0; i < 21; i++) {
        const double few = Measure(*small);
        ratios.push_back(Measure(*large) / few);
    }
    std::nth_element(ratios.begin(), ratios.begin() + 10, ratios.end());
    const double ratio = ratios[10];
    const size_t rows = large->GetScrollContentObjList<BenchRow>().size();
    std::printf("a step with 10,000 entries / with 100: %.2f (at most 1.25); rows: %zu (at most 9)\n", ratio, rows);
    return ratio <= 1.25 && rows <= 9 ? 0 : 1;
}

}  // namespace Olvo

int main() { return Olvo::Run(); }
