/*
 * Turns the size of the device into the logical size and safe rectangle. Init fixes one logical
 * side, derives the other from the device's proportions, asks the window for that resolution and
 * tells the listeners last, when all values are in place.
 */
#include "base/ScreenUtil.h"

#include <algorithm>

#include "base/Log.h"

namespace Olvo {

static constexpr float WIDE = 1.7777778f;  // 16:9

void ScreenUtil::Init(int screenWidth, int screenHeight, float safeX, float safeY, float safeWidth, float safeHeight) {
    // Sizes measured earlier stay as they are.
    if (screenWidth <= 0 || screenHeight <= 0) {
        Log::Warning("the screen has no size: ", screenWidth, " x ", screenHeight);
        return;
    }
    DEVICE_WIDTH = screenWidth;
    DEVICE_HEIGHT = screenHeight;
    const bool wide = float(DEVICE_WIDTH) / float(DEVICE_HEIGHT) >= WIDE;
    // 2400 x 1080 becomes 1600 x 720, while 2048 x 1536 becomes 1280 x 960.
    if (wide) SetResolution(DEVICE_WIDTH * MIN_HEIGHT / DEVICE_HEIGHT, MIN_HEIGHT, true);
    else SetResolution(MIN_WIDTH, DEVICE_HEIGHT * MIN_WIDTH / DEVICE_WIDTH, true);
    const double scale = wide ? double(MIN_HEIGHT) / DEVICE_HEIGHT : double(MIN_WIDTH) / DEVICE_WIDTH;
    Log::Plain("screen: ", WIDTH, " x ", HEIGHT, ", wide: ", wide, ", scale: ", scale, ", safe area: ", safeX, " ",
               safeY, " ", safeWidth, " ", safeHeight);

    const int left = int(scale * safeX);
    const int width = int(scale * safeWidth);
    // The larger gap counts on both sides: with WIDTH 1600, left 90 and width 1500 the right gap
    // is 10, so the margin is 90 and the safe width 1420.
    const int margin = std::max(left, WIDTH - (width + left));
    SAFE_RECT = {margin, int(scale * safeY), WIDTH - 2 * margin, int(scale * safeHeight)};
    Log::Plain("safe rectangle: ", SAFE_RECT.x, " ", SAFE_RECT.y, " ", SAFE_RECT.width, " ", SAFE_RECT.height);
    OnMeasured.Raise();
}

void ScreenUtil::SetResolution(int w, int h, bool isFullscreen) {
    WIDTH = w;
    HEIGHT = h;
    if (OnSetResolution) OnSetResolution(w, h, isFullscreen);
}

}  // namespace Olvo
