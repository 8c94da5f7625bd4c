// Copying a template of 30 nodes 1,000 times takes less than 100 ms.

#include <algorithm>
#include <cstdio>
#include <ctime>

#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

using namespace Olvo;

class BenchLabel : public Component {
public:
    std::string words;
    Color color;
    FIELDS(BenchLabel, words, color)
};

class BenchRow : public Component {
public:
    Ref<BenchLabel> title;
    std::vector<Ref<BenchLabel>> cells;
    FIELDS(BenchRow, title, cells)
};

COMPONENT(BenchLabel, Component);
COMPONENT(BenchRow, Component);

int main() {
    const Template* row = Template::Define("Row", R"(
        <BenchRow size="600 80">
          <BenchLabel name="title" words="A title of ordinary length" at="0 20"/>
          <Node name="cells-box"><BenchLabel name="cells" repeat="27" words="$n" color="#FF8800"/></Node>
        </BenchRow>)");
    Node* parent = Node::Create("parent");
    Copy(row, parent);
    // Processor time, the best of five: other work on the machine doesn't count.
    double best = 1e9;
    for (int round = 0; round < 5; round++) {
        const std::clock_t start = std::clock();
        for (int i = 0; i < 1000; i++) Copy(row, parent);
        best = std::min(best, double(std::clock() - start) * 1000 / CLOCKS_PER_SEC);
    }
    std::printf("1,000 copies of 30 nodes: %.1f ms (at most 100)\n", best);
    return best < 100 ? 0 : 1;
}
