#pragma once
// The window, or a surface of the same behaviour without a display.

#include <string>

#include "engine/scene/Geometry.h"

struct SDL_Renderer;
struct SDL_Window;

namespace Olvo {

class Surface {
public:
    // Without a window nothing is drawn until a picture is asked for.
    static bool Open(const std::string& title, int width, int height, bool hasWindow);
    static void Close();

    static Vec2 Size();  // pixels
    static void Resize(int width, int height);
    static bool HasWindow();
    static SDL_Window* Window();
    static int MaxTextureSize();
    static bool HasAstc();  // textures that phones keep compressed

    static void DrawFrame();                       // every camera in its order; only with a window
    static bool Capture(const std::string& path);  // draws a frame and writes it as a PNG

    static SDL_Renderer* Renderer();  // made when it is first asked for; none when nothing can draw
    static bool HasRenderer();
};

}  // namespace Olvo
