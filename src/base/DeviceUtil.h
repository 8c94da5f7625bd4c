#pragma once

#include <string>

namespace Olvo::DeviceUtil {

enum Platform { ANDROID = 1, IPHONE = 2, WINDOWS = 3, MACOS = 4, OTHER = 5 };

// What is known of the device. The first scene fills in what the graphics can do.
struct Facts {
    Platform platform;
    std::string model;
    int maxTextureSize = 0;
    bool hasAstc6x6 = false;
    std::string language = {};  // of the system: "ja_JP..."
};
Facts& Device();

Platform GetPlatform();
std::string GetDeviceName();
bool IsSupported();

}  // namespace Olvo::DeviceUtil
