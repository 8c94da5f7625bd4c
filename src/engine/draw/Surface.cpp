#include "engine/draw/Surface.h"

#include <SDL.h>
#include <SDL_image.h>

#include <string_view>
#include <utility>

#include "base/Log.h"
#include "engine/assets/PageTexture.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"

namespace Olvo {

struct SurfaceState {
    std::string title;
    int width = 0, height = 0;
    bool hasWindow = false;
    bool failed = false;
    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    Painter painter;
};

static SurfaceState& State() {
    static auto* state = new SurfaceState();
    return *state;
}

// --- Life ----------------------------------------------------------------------------------

// Without a display SDL takes a driver that shows nothing. Whoever names one in its variable wants it.
static bool IsSeen() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return SDL_GetHint(SDL_HINT_VIDEODRIVER) || (driver != "offscreen" && driver != "dummy" && driver != "evdev");
}

static bool MakeWindow(SurfaceState& state) {
    if (!state.hasWindow) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    if (state.hasWindow && !IsSeen()) {
        SDL_SetError("there is no display");
        return false;
    }
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const Uint32 kind = state.hasWindow ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN;
    for (const Uint32 graphics : {SDL_WINDOW_OPENGL, SDL_WindowFlags(0)}) {  // the second for machines without it
        if (state.window) break;
        state.window = SDL_CreateWindow(state.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                        state.width, state.height, kind | graphics);
    }
    if (!state.window) return false;
    const Uint32 sync = state.hasWindow ? SDL_RENDERER_PRESENTVSYNC : 0;
    state.renderer = SDL_CreateRenderer(state.window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | sync);
    if (!state.renderer) state.renderer = SDL_CreateRenderer(state.window, -1, SDL_RENDERER_TARGETTEXTURE);
    return state.renderer != nullptr;
}

bool Surface::Open(const std::string& title, int width, int height, bool hasWindow) {
    SurfaceState& state = State();
    Close();
    state.title = title;
    state.width = width;
    state.height = height;
    state.hasWindow = hasWindow;
    state.failed = false;
    return !hasWindow || Renderer();
}

void Surface::Close() {
    SurfaceState& state = State();
    if (state.renderer) Texture::DropAll();
    if (state.renderer) SDL_DestroyRenderer(state.renderer);
    if (state.window) SDL_DestroyWindow(state.window);
    state.renderer = nullptr;
    state.window = nullptr;
}

SDL_Renderer* Surface::Renderer() {
    SurfaceState& state = State();
    if (state.renderer || state.failed || state.width == 0) return state.renderer;
    if (!MakeWindow(state)) {
        Log::Warning("nothing can be drawn: ", SDL_GetError());
        Close();
        state.failed = true;
    }
    return state.renderer;
}

bool Surface::HasRenderer() { return State().renderer; }
bool Surface::HasWindow() { return State().hasWindow && State().window; }
SDL_Window* Surface::Window() { return State().window; }

// --- Size ----------------------------------------------------------------------------------

Vec2 Surface::Size() {
    SurfaceState& state = State();
    if (state.hasWindow && state.renderer) SDL_GetRendererOutputSize(state.renderer, &state.width, &state.height);
    return {float(state.width), float(state.height)};
}

void Surface::Resize(int width, int height) {
    SurfaceState& state = State();
    state.width = width;
    state.height = height;
    if (state.hasWindow && state.window) SDL_SetWindowSize(state.window, width, height);
    else Close();  // an invisible one keeps its size, so the next picture makes it anew
}

int Surface::MaxTextureSize() {
    SDL_RendererInfo info{};
    if (HasRenderer()) SDL_GetRendererInfo(State().renderer, &info);
    return info.max_texture_width ? info.max_texture_width : 4096;
}

bool Surface::HasAstc() { return HasRenderer() && SDL_GL_ExtensionSupported("GL_KHR_texture_compression_astc_ldr"); }

// --- Drawing -------------------------------------------------------------------------------

static void DrawAll(SurfaceState& state) {
    SDL_SetRenderTarget(state.renderer, nullptr);
    SDL_SetRenderDrawColor(state.renderer, 0, 0, 0, 255);
    SDL_RenderClear(state.renderer);
    DrawList::Draw(state.painter);
    SDL_SetRenderTarget(state.renderer, nullptr);
}

void Surface::DrawFrame() {
    SurfaceState& state = State();
    if (!HasWindow()) return;
    DrawAll(state);
    SDL_RenderPresent(state.renderer);
}

bool Surface::Capture(const std::string& path) {
    SurfaceState& state = State();
    if (!Renderer()) return false;
    const bool wasCovered = std::exchange(PageTexture::isBehindCover, false);  // there may be no other frame
    DrawAll(state);
    PageTexture::isBehindCover = wasCovered;
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(state.renderer, &width, &height);
    SDL_Surface* shot = SDL_CreateRGBSurfaceWithFormat(0, width, height, 24, SDL_PIXELFORMAT_RGB24);
    const bool written =
        shot && SDL_RenderReadPixels(state.renderer, nullptr, SDL_PIXELFORMAT_RGB24, shot->pixels, shot->pitch) == 0 &&
        IMG_SavePNG(shot, path.c_str()) == 0;
    if (!written) Log::Warning("no picture written to ", path, ": ", SDL_GetError());
    SDL_FreeSurface(shot);
    return written;
}

}  // namespace Olvo
