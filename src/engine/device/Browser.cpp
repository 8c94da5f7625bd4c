/*
 * Checks an address, then hands it to the hook if one is set, else to SDL. The check comes first,
 * so the hook sees only web addresses.
 */
#include "engine/device/Browser.h"

#include <SDL.h>

#include "base/Log.h"
#include "base/Url.h"

namespace Olvo::Browser {

bool Open(const std::string& url) {
    if (!Url::IsWeb(url)) {
        Log::Warning("not an address for the browser");
        return false;
    }
    if (Instead) {
        Instead(url);
        return true;
    }
    if (SDL_OpenURL(url.c_str()) == 0) return true;
    Log::Warning("no browser: ", SDL_GetError());
    return false;
}

}  // namespace Olvo::Browser
