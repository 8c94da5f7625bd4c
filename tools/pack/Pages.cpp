#include "Pages.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <span>

namespace Olvo::Pack {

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

struct Layout {
    struct Spot {
        Picture* picture;
        int x, y;
    };
    int width = 0, height = 0;
    std::vector<Spot> spots;
};

static int Even(int number) { return number + number % 2; }
static int RoomFor(int pixels) { return pixels + 2 * EDGE; }

static std::optional<Layout> LayOut(std::span<Picture* const> pictures, int width, int mostHeight) {
    std::vector<Picture*> order(pictures.begin(), pictures.end());
    std::ranges::stable_sort(order, std::greater(), [](const Picture* picture) { return picture->pixels.height; });
    Skyline skyline(width, mostHeight);
    Layout layout{Even(width)};
    for (Picture* picture : order) {
        Layout::Spot& spot = layout.spots.emplace_back(Layout::Spot{picture});
        if (!skyline.Place(RoomFor(picture->pixels.width), RoomFor(picture->pixels.height), spot.x, spot.y)) return {};
    }
    layout.height = Even(skyline.Used());
    return layout;
}

// As many of the first pictures as fit on one page.
static Layout LayOutFirst(std::span<Picture* const> pictures, int largest) {
    for (int side = largest / 8; side <= largest; side *= 2)
        if (const auto all = LayOut(pictures, side, side)) return *all;
    size_t fitting = 1, tooMany = pictures.size();
    while (fitting + 1 < tooMany) {
        const size_t count = (fitting + tooMany) / 2;
        (LayOut(pictures.first(count), largest, largest) ? fitting : tooMany) = count;
    }
    return *LayOut(pictures.first(fitting), largest, largest);
}

static void Paint(Pixels& page, const Pixels& picture, int left, int top) {
    for (int y = -EDGE; y < picture.height + EDGE; y++)
        for (int x = -EDGE; x < picture.width + EDGE; x++) {
            const uint8_t* from = picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
            std::copy_n(from, 4, page.At(left + x, top + y));
        }
}

std::vector<Pixels> FillPages(std::vector<Picture>& pictures, int side) {
    std::vector<Layout> layouts;
    std::vector<Picture*> together;
    for (Picture& picture : pictures) {
        const int width = RoomFor(picture.pixels.width), height = RoomFor(picture.pixels.height);
        if (std::max(width, height) <= side) together.push_back(&picture);
        else layouts.push_back({Even(width), Even(height), {{&picture, 0, 0}}});
    }
    for (std::span<Picture* const> rest = together; !rest.empty(); rest = rest.subspan(layouts.back().spots.size()))
        layouts.push_back(LayOutFirst(rest, side));

    std::vector<Pixels> pages;
    for (const auto& [width, height, spots] : layouts) {
        pages.push_back({width, height, std::vector<uint8_t>(size_t(width) * height * 4)});
        for (const auto& [picture, left, top] : spots) {
            const Pixels& pixels = picture->pixels;
            Paint(pages.back(), pixels, left + EDGE, top + EDGE);
            picture->sprite.page = int(pages.size()) - 1;
            picture->sprite.rect = {float(left + EDGE), float(top + EDGE), float(pixels.width), float(pixels.height)};
        }
    }
    return pages;
}

Pixels HalfOf(const Pixels& page) {
    Pixels half{page.width / 2, page.height / 2, std::vector<uint8_t>(page.rgba.size() / 4)};
    for (int y = 0; y < half.height; y++)
        for (int x = 0; x < half.width; x++) {
            const uint8_t *upper = page.At(x * 2, y * 2), *lower = page.At(x * 2, y * 2 + 1);
            for (int i = 0; i < 4; i++)
                half.At(x, y)[i] = uint8_t((upper[i] + upper[i + 4] + lower[i] + lower[i + 4] + 2) / 4);
        }
    return half;
}

}  // namespace Olvo::Pack
