// Sending 4,000 quads of mixed pictures through the draw list, against the bare calls with the same quads. Both end
// with the commands handed to the graphics library.

#include <SDL.h>
#include <SDL_image.h>

#include <cstdio>
#include <vector>

#include "Measure.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Texture.h"
#include "engine/draw/TexturePicture.h"

using namespace Olvo;

static constexpr int COUNT = 4000, TEXTURES = 4, RUN = 100;  // pictures that mix lie on one page mostly
static constexpr double LIMIT = 1.5;

static std::shared_ptr<Texture> MakeTexture() {
    SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, 256, 256, 32, SDL_PIXELFORMAT_RGBA32);
    SDL_FillRect(picture, nullptr, SDL_MapRGBA(picture->format, 200, 120, 60, 255));
    std::vector<uint8_t> file(256 * 256 * 4 + 4096);
    IMG_SavePNG_RW(picture, SDL_RWFromMem(file.data(), int(file.size())), 1);
    SDL_FreeSurface(picture);
    return Texture::Decode(file);
}

int main() {
    Surface::Open("QuadBench", 1280, 720, false);
    Node* view = Node::Create("camera");
    view->Add<Camera>();

    std::vector<std::shared_ptr<Texture>> textures;
    for (int i = 0; i < TEXTURES; i++) textures.push_back(MakeTexture());
    Node* field = Node::Create("field");
    std::vector<SDL_Vertex> vertices;
    for (int i = 0; i < COUNT; i++) {
        const float x = float(i % 80) * 16 - 632, y = float(i / 80) * 14 - 350;
        Node* node = Node::Create("picture", field);
        node->SetPosition({x, y});
        node->SetSize({12, 12});
        auto* picture = node->Add<TexturePicture>();
        picture->texture = textures[size_t(i / RUN % TEXTURES)];
        const float left = x + 640 - 6, top = 360 - y - 6;
        const SDL_Color white{255, 255, 255, 255};
        for (auto [u, v] : {std::pair{0.f, 1.f}, {1.f, 1.f}, {1.f, 0.f}, {0.f, 0.f}})
            vertices.push_back({{left + u * 12, top + v * 12}, white, {u, v}});
    }
    std::vector<int> indices;
    for (int i = 0; i < RUN * 4; i += 4)
        for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(i + corner);

    SDL_Renderer* renderer = Surface::Renderer();
    Painter painter;
    bool handsOver = true;
    auto ours = [&] {
        DrawList::Update();
        DrawList::Draw(painter);
        if (handsOver) SDL_RenderFlush(renderer);
    };
    auto bare = [&] {
        for (int run = 0; run < COUNT / RUN; run++)
            SDL_RenderGeometry(renderer, textures[size_t(run % TEXTURES)]->Use(), &vertices[size_t(run) * RUN * 4],
                               RUN * 4, indices.data(), int(indices.size()));
        if (handsOver) SDL_RenderFlush(renderer);
    };
    auto present = [renderer] { SDL_RenderPresent(renderer); };
    const auto [own, plain] = Compare(ours, bare, present);
    handsOver = false;
    const auto [ownQueue, plainQueue] = Compare(ours, bare, present);
    std::printf("4,000 quads sent: draw list %.3f ms, bare calls %.3f ms, ratio %.2f (limit %.2f)\n", own, plain,
                own / plain, LIMIT);
    std::printf("  of this collecting them: %.3f ms, %.3f ms\n", ownQueue, plainQueue);
    return own / plain <= LIMIT ? 0 : 1;
}
