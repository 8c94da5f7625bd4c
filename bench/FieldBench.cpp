// A field of 5,000 decorations of five nodes each that stands still: one frame's work up to the finished drawing
// commands, against a field of 500 with the same number in view.

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <new>

#include "Measure.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Image.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Loop.h"

using namespace Olvo;

static constexpr double LIMIT = 1.3;
static long allocations = 0;

void* operator new(size_t size) {
    allocations++;
    return std::malloc(size);
}
void operator delete(void* block) noexcept { std::free(block); }
void operator delete(void* block, size_t) noexcept { std::free(block); }

// The cells of a diamond-shaped field that lie nearest to its middle.
static Node* MakeField(int count) {
    struct Cell {
        float x, y;
    };
    std::vector<Cell> cells;
    for (int i = -36; i < 36; i++)
        for (int k = -36; k < 36; k++) cells.push_back({float(i + k) * 60, float(i - k) * 30});
    std::stable_sort(cells.begin(), cells.end(), [](const Cell& a, const Cell& b) {
        return std::max(std::abs(a.x) / 16, std::abs(a.y) / 9) < std::max(std::abs(b.x) / 16, std::abs(b.y) / 9);
    });
    Node* field = Node::Create("field");
    for (int i = 0; i < count; i++) {
        Node* decoration = Node::Create("decoration", field);
        decoration->SetPosition({cells[size_t(i)].x, cells[size_t(i)].y});
        decoration->Add<SortingGroup>()->SetSorting(SortingLayer::DecoLayer, -int(cells[size_t(i)].y));
        Node* body = Node::Create("body", decoration);
        for (const char* part : {"shadow", "wall", "roof"}) {
            Node* node = Node::Create(part, body);
            node->SetSize({80, 50});
            node->Add<Image>();
        }
    }
    field->SetActive(false);
    return field;
}

int main() {
    Surface::Open("FieldBench", 1280, 720, false);
    Node::Create("camera")->Add<Camera>();
    Node* large = MakeField(5000);
    Node* small = MakeField(500);
    Painter painter;
    auto frame = [&] {
        Loop::StartAndUpdate();
        Loop::LateUpdate();
        Loop::DestroyMarked();
        DrawList::Update();
        DrawList::Draw(painter);
    };
    auto present = [] { SDL_RenderPresent(Surface::Renderer()); };

    // The fields take turns, so that both see the same load of the machine; the fastest frames count.
    constexpr int TURNS = 8, FRAMES = 60;
    double fastest[2] = {1e9, 1e9};
    long allocated = 0;
    for (int turn = 0; turn < 2 * TURNS; turn++) {
        Node* field = turn % 2 == 0 ? large : small;
        field->SetActive(true);
        for (int i = 0; i < 10; i++) {
            frame();
            present();
        }
        for (int i = 0; i < FRAMES; i++) {
            const long before = allocations;
            const double start = OwnSeconds();
            frame();
            allocated += allocations - before;
            fastest[turn % 2] = std::min(fastest[turn % 2], (OwnSeconds() - start) * 1000);
            present();
        }
        field->SetActive(false);
    }
    std::printf(
        "a frame with 5,000 decorations: %.3f ms, with 500: %.3f ms, ratio %.2f (limit %.2f), allocations %ld\n",
        fastest[0], fastest[1], fastest[0] / fastest[1], LIMIT, allocated);
    return fastest[0] / fastest[1] <= LIMIT && allocated == 0 ? 0 : 1;
}
