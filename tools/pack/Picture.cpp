#include "Picture.h"

#include <SDL_image.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iostream>

#include "Outline.h"
#include "engine/draw/Texture.h"

namespace Olvo::Pack {

// --- What the root element says ------------------------------------------------------------

static std::string_view Attribute(std::string_view head, std::string_view name) {
    const std::string start = " " + std::string(name) + "=\"";
    const size_t at = head.find(start);
    if (at == std::string_view::npos) return {};
    const size_t from = at + start.size();
    return head.substr(from, head.find('"', from) - from);
}

static List<float> Numbers(std::string_view text) {
    List<float> numbers = List<float>::Empty();
    for (const char *at = text.data(), *end = at + text.size(); at < end;) {
        float number = 0;
        const auto [next, failure] = std::from_chars(at, end, number);
        if (failure != std::errc()) {
            at++;
            continue;
        }
        numbers.push_back(number);
        at = next;
    }
    return numbers;
}

// --- Drawing -------------------------------------------------------------------------------

// Drawn twice as large and halved: the reader knows only five steps between two rows.
static constexpr int FINE = 2;

static Pixels Halve(const SDL_Surface& fine, int width, int height) {
    Pixels out{width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    const auto* source = static_cast<const uint8_t*>(fine.pixels);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            int sum[4] = {};
            for (int sy = y * FINE; sy < std::min((y + 1) * FINE, fine.h); sy++)
                for (int sx = x * FINE; sx < std::min((x + 1) * FINE, fine.w); sx++) {
                    const uint8_t* at = source + size_t(sy) * fine.pitch + size_t(sx) * 4;
                    for (int i = 0; i < 3; i++) sum[i] += at[i] * at[3];
                    sum[3] += at[3];
                }
            uint8_t* to = out.At(x, y);
            for (int i = 0; i < 3; i++) to[i] = uint8_t((sum[i] + 255 * FINE * FINE / 2) / (255 * FINE * FINE));
            to[3] = uint8_t((sum[3] + FINE * FINE / 2) / (FINE * FINE));
        }
    return out;
}

static Pixels DrawSvg(const std::string& file, float width, float height, float scale) {
    const int w = std::max(1, int(std::lround(width * scale))), h = std::max(1, int(std::lround(height * scale)));
    SDL_RWops* bytes = SDL_RWFromConstMem(file.data(), int(file.size()));
    SDL_Surface* read = IMG_LoadSizedSVG_RW(bytes, w * FINE, h * FINE);
    SDL_RWclose(bytes);
    SDL_Surface* fine = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    Pixels pixels;
    if (fine) pixels = Halve(*fine, w, h);
    SDL_FreeSurface(fine);
    return pixels;
}

static Pixels ReadBitmap(const std::string& file) {
    SDL_Surface* read = IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1);
    SDL_Surface* plain = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    if (!plain) return {};
    Pixels pixels{plain->w, plain->h, std::vector<uint8_t>(size_t(plain->w) * plain->h * 4)};
    for (int y = 0; y < plain->h; y++)
        std::copy_n(static_cast<const uint8_t*>(plain->pixels) + size_t(y) * plain->pitch, size_t(plain->w) * 4,
                    pixels.At(0, y));
    SDL_FreeSurface(plain);
    Texture::Premultiply(pixels.rgba.data(), size_t(pixels.width) * pixels.height);
    return pixels;
}

// --- Trimming ------------------------------------------------------------------------------

struct Box {
    int left, top, right, bottom;
};

// One empty row stays on each side where there is one, so that edges fade out smoothly.
static Box FindInk(const Pixels& pixels) {
    Box box{pixels.width, pixels.height, 0, 0};
    for (int y = 0; y < pixels.height; y++)
        for (int x = 0; x < pixels.width; x++) {
            if (pixels.At(x, y)[3] == 0) continue;
            box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x + 1),
                   std::max(box.bottom, y + 1)};
        }
    if (box.right == 0) return {0, 0, 1, 1};
    return {std::max(box.left - 1, 0), std::max(box.top - 1, 0), std::min(box.right + 1, pixels.width),
            std::min(box.bottom + 1, pixels.height)};
}

static Pixels CutOut(const Pixels& from, const Box& box) {
    Pixels part{box.right - box.left, box.bottom - box.top, {}};
    part.rgba.resize(size_t(part.width) * part.height * 4);
    for (int y = 0; y < part.height; y++)
        std::copy_n(from.At(box.left, box.top + y), size_t(part.width) * 4, part.At(0, y));
    return part;
}

bool Draw(Picture& picture, const std::string& file, float scale) {
    const bool isSvg = picture.path.ends_with(".svg");
    const size_t root = file.find("<svg");
    const std::string_view head = isSvg && root != std::string::npos
                                      ? std::string_view(file).substr(root, file.find('>', root) - root)
                                      : std::string_view();
    const List<float> width = Numbers(Attribute(head, "width")), height = Numbers(Attribute(head, "height"));
    const bool hasSize = width.size() == 1 && height.size() == 1 && width[0] > 0 && height[0] > 0;

    Pixels whole;
    if (!isSvg) whole = ReadBitmap(file);
    else if (hasSize) whole = DrawSvg(file, width[0], height[0], scale);
    if (whole.width == 0) {
        std::cerr << picture.path << ": cannot be read as a picture\n";
        return false;
    }

    const List<float> enlarged = Numbers(Attribute(head, "data-scale"));
    const float shown = enlarged.empty() ? 1 : enlarged[0];
    const float w = (isSvg ? width[0] : float(whole.width)) * shown,
                h = (isSvg ? height[0] : float(whole.height)) * shown;
    ArchiveSprite& sprite = picture.sprite;
    sprite.size = {w, h};
    sprite.border = Numbers(Attribute(head, "data-border"));
    const List<float> pivot = Numbers(Attribute(head, "data-pivot"));
    sprite.pivot = {0.5f, 0.5f};
    if (pivot.size() == 2) sprite.pivot = {pivot[0] * shown / w, pivot[1] * shown / h};

    const Box box = sprite.border.empty() ? FindInk(whole) : Box{0, 0, whole.width, whole.height};
    const float unitX = w / float(whole.width), unitY = h / float(whole.height);
    sprite.shown = {float(box.left) * unitX, float(whole.height - box.bottom) * unitY, float(box.right) * unitX,
                    float(whole.height - box.top) * unitY};

    List<float> outline = Numbers(Attribute(head, "data-outline"));
    for (float& number : outline) number *= shown;
    if (outline.empty() && sprite.border.empty()) outline = TraceOutline(whole, unitX, unitY);
    for (size_t i = 0; i < outline.size(); i++)
        outline[i] = std::round((outline[i] - (i % 2 == 0 ? sprite.pivot[0] * w : sprite.pivot[1] * h)) * 10) / 10;
    sprite.outline = outline;
    picture.pixels = CutOut(whole, box);
    return true;
}

}  // namespace Olvo::Pack
