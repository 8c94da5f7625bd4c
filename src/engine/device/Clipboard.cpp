/*
 * Uses the system clipboard while SDL's video is running, else a string of this process.
 */
#include "engine/device/Clipboard.h"

#include <SDL.h>

namespace Olvo::Clipboard {

static std::string own;  // where there is no window system

std::string Get() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return own;
    char* text = SDL_GetClipboardText();
    const std::string copied = text ? text : "";
    // SDL allocated the text, so SDL must free it, after the copy.
    SDL_free(text);
    return copied;
}

void Set(std::string_view text) {
    own = text;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(own.c_str());
}

}  // namespace Olvo::Clipboard
