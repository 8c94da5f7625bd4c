#pragma once
// The logical screen: 720 units tall on screens of 16:9 or wider, 1280 wide on narrower ones. All sizes are 0 until
// the screen is measured; a window is measured again when it is resized.

#include "base/Event.h"

namespace Olvo {

struct IntRect {
    int x = 0, y = 0, width = 0, height = 0;
    bool operator==(const IntRect&) const = default;
};

class ScreenUtil {
public:
    static constexpr int MIN_WIDTH = 1280;
    static constexpr int MIN_HEIGHT = 720;

    static inline int WIDTH = 0, HEIGHT = 0;                // logical
    static inline int DEVICE_WIDTH = 0, DEVICE_HEIGHT = 0;  // pixels
    static inline IntRect SAFE_RECT;                        // logical, as far from the left as from the right

    static inline Event<> OnMeasured;

    // Asks the window to draw at this size; filled by who owns the window.
    static inline Hook<void(int width, int height, bool isFullscreen)> OnSetResolution{"ScreenUtil::OnSetResolution"};

    static bool IsMeasured() { return HEIGHT != 0; }
    static void Init(int screenWidth, int screenHeight, float safeX, float safeY, float safeWidth, float safeHeight);
    static void SetResolution(int w, int h, bool isFullscreen);
};

}  // namespace Olvo
