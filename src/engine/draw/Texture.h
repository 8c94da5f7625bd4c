#pragma once
// A picture on the graphics side, made when it is first drawn.

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

struct SDL_Texture;

namespace Olvo {

class Texture {
public:
    // A PNG, JPEG or WebP file in memory; none with a warning when it is damaged or too large.
    static std::shared_ptr<Texture> Decode(std::span<const uint8_t> file);

    virtual ~Texture();
    Texture(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    virtual SDL_Texture* Use();              // none without a surface to draw on
    virtual bool Prepare() { return true; }  // gets ready over some frames; true once `Use` costs no time

    static void DropAll();  // with the surface; they are made again for the next one as far as they can
    static void Premultiply(uint8_t* pixels, size_t count);

protected:
    Texture(int width, int height);
    static SDL_Texture* Upload(int width, int height, const void* premultiplied);

    int width, height;
    SDL_Texture* handle = nullptr;

private:
    std::unique_ptr<uint8_t[]> pixels;  // until they are uploaded
};

// What a camera can draw into. It is cleared each frame.
class RenderTexture : public Texture {
public:
    static std::shared_ptr<RenderTexture> Create(int width, int height);
    SDL_Texture* Use() override;

private:
    using Texture::Texture;
};

}  // namespace Olvo
