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

    double times[2] = {};
    for (int round = 0; round < 2; round++) {
        Node* field = round == 0 ? large : small;
        field->SetActive(true);
        for (int i = 0; i < 10; i++) {
            frame();
            present();
        }
        const long before = allocations;
        times[round] = Compare(frame, [] {}, present).first;
        std::printf("%d decorations: %.3f ms a frame, %.2f allocations\n", round == 0 ? 5000 : 500, times[round],
                    double(allocations - before) / 301);
        field->SetActive(false);
    }
    std::printf("ratio %.2f (limit %.2f)\n", times[0] / times[1], LIMIT);
    return times[0] / times[1] <= LIMIT ? 0 : 1;
}
