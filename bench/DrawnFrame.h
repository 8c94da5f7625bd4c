#pragma once

#include <SDL.h>

#include <algorithm>

#include "Measure.h"
#include "base/Http.h"
#include "engine/App.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Surface.h"

// The seconds that one frame of the game takes with the walk through what is in view, without the drawing of pixels.
inline double DrawnFrame() {
    using namespace Olvo;
    static auto* painter = new Painter();
    while (Http::IsBusy()) Http::Wait(50);
    const double start = OwnSeconds();
    App::Frame(1.0 / 60);
    DrawList::Draw(*painter);
    const double took = OwnSeconds() - start;
    uint32_t pixel = 0;  // waits until all is drawn
    const SDL_Rect one{0, 0, 1, 1};
    SDL_RenderReadPixels(Surface::Renderer(), &one, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
    return took;
}

inline double Middle(std::vector<double> times) {
    std::ranges::nth_element(times, times.begin() + long(times.size() / 2));
    return times[times.size() / 2];
}
