#include "Pages.h"

#include <algorithm>
#include <numeric>

namespace Olvo::Pack {

static constexpr int LARGEST =
    2048;                       // a page takes 16 MB and some 30 ms to load; larger pictures get a page of their own
static constexpr int EDGE = 4;  // repeated pixels around each picture, so that smoothing finds no neighbour

// The upper edge of what is placed already, as level pieces from left to right.
class Skyline {
public:
    Skyline(int width, int height) : width(width), height(height), steps{{0, 0, width}} {}

    bool Place(int w, int h, int& x, int& y) {
        int best = -1, bestTop = height + 1;
        for (size_t i = 0; i < steps.size(); i++) {
            const int top = TopOver(i, w);
            if (top >= 0 && top + h <= height && top + h < bestTop) {
                best = int(i);
                bestTop = top + h;
            }
        }
        if (best < 0) return false;
        x = steps[size_t(best)].x;
        y = bestTop - h;
        Raise(size_t(best), {x, bestTop, w});
        used = std::max(used, bestTop);
        return true;
    }
    int Used() const { return used; }

private:
    struct Step {
        int x, y, width;
    };

    int TopOver(size_t from, int w) const {
        if (steps[from].x + w > width) return -1;
        int top = 0;
        for (size_t i = from; w > 0; i++) {
            top = std::max(top, steps[i].y);
            w -= steps[i].width;
        }
        return top;
    }

    void Raise(size_t at, Step step) {
        steps.insert(steps.begin() + ptrdiff_t(at), step);
        const int end = step.x + step.width;
        while (at + 1 < steps.size() && steps[at + 1].x < end) {
            Step& next = steps[at + 1];
            const int covered = end - next.x;
            if (covered >= next.width) {
                steps.erase(steps.begin() + ptrdiff_t(at) + 1);
                continue;
            }
            next.x += covered;
            next.width -= covered;
        }
    }

    int width, height, used = 0;
    std::vector<Step> steps;
};

struct Spot {
    int page, x, y;
};

static bool PlaceAll(const std::vector<Picture>& pictures, const std::vector<size_t>& order, int side, size_t mostPages,
                     std::vector<Spot>& spots, std::vector<std::pair<int, int>>& sizes) {
    std::vector<Skyline> pages;
    sizes.clear();
    for (size_t index : order) {
        const int w = pictures[index].pixels.width + 2 * EDGE, h = pictures[index].pixels.height + 2 * EDGE;
        Spot& spot = spots[index];
        spot.page = -1;
        for (size_t i = 0; i < pages.size() && spot.page < 0; i++)
            if (pages[i].Place(w, h, spot.x, spot.y)) spot.page = int(i);
        if (spot.page >= 0) continue;
        if (pages.size() == mostPages) return false;
        spot.page = int(pages.size());
        pages.emplace_back(std::max(side, w), std::max(side, h));
        sizes.push_back({std::max(side, w), 0});
        pages.back().Place(w, h, spot.x, spot.y);
    }
    for (size_t i = 0; i < pages.size(); i++) sizes[i].second = pages[i].Used();
    return true;
}

static void Paint(Pixels& page, const Pixels& picture, int left, int top) {
    for (int y = -EDGE; y < picture.height + EDGE; y++)
        for (int x = -EDGE; x < picture.width + EDGE; x++) {
            const uint8_t* from = picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
            std::copy_n(from, 4, page.At(left + x, top + y));
        }
}

std::vector<Pixels> FillPages(std::vector<Picture>& pictures) {
    std::vector<size_t> order(pictures.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(),
                     [&](size_t a, size_t b) { return pictures[a].pixels.height > pictures[b].pixels.height; });

    std::vector<Spot> spots(pictures.size());
    std::vector<std::pair<int, int>> sizes;
    int side = 64;
    while (side < LARGEST && !PlaceAll(pictures, order, side, 1, spots, sizes)) side *= 2;
    if (side == LARGEST) PlaceAll(pictures, order, side, SIZE_MAX, spots, sizes);

    std::vector<Pixels> pages;
    for (auto [width, height] : sizes)
        pages.push_back({width, height, std::vector<uint8_t>(size_t(width) * height * 4)});
    for (size_t i = 0; i < pictures.size(); i++) {
        const Pixels& pixels = pictures[i].pixels;
        const int x = spots[i].x + EDGE, y = spots[i].y + EDGE;
        Paint(pages[size_t(spots[i].page)], pixels, x, y);
        pictures[i].sprite.page = spots[i].page;
        pictures[i].sprite.rect = {float(x), float(y), float(pixels.width), float(pixels.height)};
    }
    return pages;
}

}  // namespace Olvo::Pack
