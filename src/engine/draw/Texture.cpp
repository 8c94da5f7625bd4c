/*
 * Decodes pictures into memory and makes SDL textures of them when they are first used. Decode
 * leaves premultiplied pixels in the object; Use uploads them and then lets them go. Each texture
 * is in one list, through which DropAll destroys the handles. Afterwards a render target is made
 * anew by Use, a decoded picture only if its pixels had not been uploaded yet.
 */
#include "engine/draw/Texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <vector>

#include "base/Log.h"
#include "engine/draw/PictureSize.h"
#include "engine/draw/Surface.h"

namespace Olvo {

static constexpr int LARGEST_SIDE = 8192;
static constexpr int64_t MOST_PIXELS = 16 << 20;

// The source colour is added as it is, since its alpha is already multiplied in; multiplying again
// would darken soft edges.
static SDL_BlendMode Premultiplied() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

static SDL_Texture* Make(int width, int height, int access) {
    SDL_Renderer* renderer = Surface::Renderer();
    if (!renderer) return nullptr;
    SDL_Texture* made = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, access, width, height);
    if (!made) {
        Log::Warning("no texture of ", width, " x ", height, ": ", SDL_GetError());
        return nullptr;
    }
    // Without graphics hardware and its library soft edges come out a little too dark.
    if (SDL_SetTextureBlendMode(made, Premultiplied()) != 0) SDL_SetTextureBlendMode(made, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
    return made;
}

// Never freed, so that textures destroyed while the program ends still find the list.
static std::vector<Texture*>& All() {
    static auto* all = new std::vector<Texture*>();
    return *all;
}

Texture::Texture(int width, int height) : width(width), height(height) { All().push_back(this); }

Texture::~Texture() {
    if (handle) SDL_DestroyTexture(handle);
    std::erase(All(), this);
}

void Texture::DropAll() {
    for (Texture* texture : All()) {
        if (texture->handle) SDL_DestroyTexture(texture->handle);
        texture->handle = nullptr;
    }
}

SDL_Texture* Texture::Upload(int width, int height, const void* premultiplied) {
    SDL_Texture* made = Make(width, height, SDL_TEXTUREACCESS_STATIC);
    if (made && premultiplied) SDL_UpdateTexture(made, nullptr, premultiplied, width * 4);
    return made;
}

SDL_Texture* Texture::Use() {
    if (!handle && pixels) {
        handle = Upload(width, height, pixels.get());
        // Let go only after a successful upload; otherwise the next Use tries again.
        if (handle) pixels.reset();
    }
    return handle;
}

void Texture::Premultiply(uint8_t* pixels, size_t count) {
    // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 25727 / 255 = 100.
    for (uint8_t* at = pixels; at < pixels + count * 4; at += 4)
        for (int i = 0; i < 3; i++) at[i] = uint8_t((at[i] * at[3] + 127) / 255);
}

std::shared_ptr<Texture> Texture::Decode(std::span<const uint8_t> file) {
    const PictureSize size = PictureSize::Of(file);
    // Checked before SDL_image decodes anything. The product is taken in 64 bits so that two large
    // sides cannot overflow; 4096 x 4096 just passes.
    if (size.width < 1 || size.height < 1 || int64_t(size.width) * size.height > MOST_PIXELS) {
        Log::Warning("no picture, or too large: ", size.width, " x ", size.height);
        return nullptr;
    }
    // The 1 hands the stream over to SDL_image, which closes it on failure too.
    SDL_Surface* read = IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1);
    SDL_Surface* plain = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(read);
    if (!plain || plain->w > LARGEST_SIDE || plain->h > LARGEST_SIDE) {
        Log::Warning("a picture cannot be read: ", plain ? "too large" : SDL_GetError());
        SDL_FreeSurface(plain);
        return nullptr;
    }
    std::shared_ptr<Texture> made(new Texture(plain->w, plain->h));
    made->pixels = std::make_unique<uint8_t[]>(size_t(plain->w) * plain->h * 4);
    // Copied row by row because SDL may pad its rows, while Upload expects exactly width * 4 bytes
    // for each.
    for (int y = 0; y < plain->h; y++)
        std::copy_n(static_cast<const uint8_t*>(plain->pixels) + size_t(y) * plain->pitch, size_t(plain->w) * 4,
                    &made->pixels[size_t(y) * plain->w * 4]);
    Premultiply(made->pixels.get(), size_t(plain->w) * plain->h);
    SDL_FreeSurface(plain);
    return made;
}

// Sides are brought into 1 to 8192, so Width and Height may differ from what was asked for.
std::shared_ptr<RenderTexture> RenderTexture::Create(int width, int height) {
    return std::shared_ptr<RenderTexture>(
        new RenderTexture(std::clamp(width, 1, LARGEST_SIDE), std::clamp(height, 1, LARGEST_SIDE)));
}

SDL_Texture* RenderTexture::Use() {
    if (!handle) handle = Make(width, height, SDL_TEXTUREACCESS_TARGET);
    return handle;
}

}  // namespace Olvo
