// Copying a template of 30 nodes 1,000 times takes less than 100 ms.

#include <chrono>
#include <cstdio>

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
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 1000; i++) Copy(row, parent);
    const double took = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    std::printf("1,000 copies of 30 nodes: %.1f ms (at most 100)\n", took);
    return took < 100 ? 0 : 1;
}
