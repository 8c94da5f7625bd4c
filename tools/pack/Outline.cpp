#include "Outline.h"

#include <algorithm>
#include <cmath>

namespace Olvo::Pack {

static constexpr int FINEST = 64;  // cells along the longer side
static constexpr int SOLID = 128;  // alpha

struct Cells {
    int width, height;        // with an empty frame
    std::vector<int> island;  // 0: empty

    int& At(int x, int y) { return island[size_t(y) * width + x]; }
};

static Cells FindSolid(const Pixels& pixels, int side) {
    const int inner = (pixels.width + side - 1) / side, rows = (pixels.height + side - 1) / side;
    Cells cells{inner + 4, rows + 4, {}};
    cells.island.assign(size_t(cells.width) * cells.height, 0);
    for (int y = 0; y < pixels.height; y++)
        for (int x = 0; x < pixels.width; x++)
            if (pixels.At(x, y)[3] >= SOLID) cells.At(x / side + 2, y / side + 2) = -1;
    return cells;
}

// Gives the islands numbers and returns that of the largest.
static int NumberIslands(Cells& cells) {
    int largest = 0, most = 0, number = 0;
    std::vector<std::pair<int, int>> open;
    for (int y = 0; y < cells.height; y++)
        for (int x = 0; x < cells.width; x++) {
            if (cells.At(x, y) != -1) continue;
            cells.At(x, y) = ++number;
            open = {{x, y}};
            int size = 0;
            while (!open.empty()) {
                const auto [cx, cy] = open.back();
                open.pop_back();
                size++;
                for (int dy = -2; dy <= 2; dy++)  // bridges gaps of one cell
                    for (int dx = -2; dx <= 2; dx++) {
                        const int nx = cx + dx, ny = cy + dy;
                        if (nx < 0 || ny < 0 || nx >= cells.width || ny >= cells.height || cells.At(nx, ny) != -1)
                            continue;
                        cells.At(nx, ny) = number;
                        open.push_back({nx, ny});
                    }
            }
            if (size > most) {
                most = size;
                largest = number;
            }
        }
    return largest;
}

struct Point {
    double x, y;
};

static double Turn(Point a, Point b, Point c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// For each row the leftmost and the rightmost cell: an outline without inner bays, which no finger can hit anyway.
static std::vector<Point> Sides(Cells& cells, int island) {
    std::vector<Point> left, right;
    for (int y = 0; y < cells.height; y++) {
        int from = -1, to = -1;
        for (int x = 0; x < cells.width; x++) {
            if (cells.At(x, y) != island) continue;
            if (from < 0) from = x;
            to = x + 1;
        }
        if (from < 0) continue;
        for (int edge : {y, y + 1}) {
            left.push_back({double(from), double(edge)});
            right.push_back({double(to), double(edge)});
        }
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    return left;
}

// Keeps the points that lie further than `near` from the line between their kept neighbours.
static void Simplify(const std::vector<Point>& all, size_t from, size_t to, double near, std::vector<Point>& kept) {
    double furthest = near;
    size_t split = 0;
    const Point a = all[from], b = all[to % all.size()];
    const double length = std::hypot(b.x - a.x, b.y - a.y);
    for (size_t i = from + 1; i < to; i++) {
        const double away =
            length > 0 ? std::abs(Turn(a, b, all[i])) / length : std::hypot(all[i].x - a.x, all[i].y - a.y);
        if (away <= furthest) continue;
        furthest = away;
        split = i;
    }
    if (split == 0) return;
    Simplify(all, from, split, near, kept);
    kept.push_back(all[split]);
    Simplify(all, split, to, near, kept);
}

List<float> TraceOutline(const Pixels& pixels, float unitX, float unitY) {
    const int side = std::max(1, (std::max(pixels.width, pixels.height) + FINEST - 1) / FINEST);
    Cells cells = FindSolid(pixels, side);
    const int island = NumberIslands(cells);
    List<float> outline = List<float>::Empty();
    if (island == 0) return outline;

    const std::vector<Point> all = Sides(cells, island);
    std::vector<Point> kept{all[0]};
    Simplify(all, 0, all.size(), 1.3, kept);
    for (const Point& point : kept) {
        const double x = std::clamp((point.x - 2) * side, 0.0, double(pixels.width));
        const double y = std::clamp((point.y - 2) * side, 0.0, double(pixels.height));
        outline.push_back(float(x * unitX));
        outline.push_back(float((pixels.height - y) * unitY));
    }
    return outline;
}

}  // namespace Olvo::Pack
