/*
 * Collects facts about the device once, at the first call of Device(), and answers from them. The
 * facts can be changed through the reference, and IsSupported() goes by what they hold at that
 * moment.
 */
#include "base/DeviceUtil.h"

#include <cstdlib>
#include <fstream>

namespace Olvo::DeviceUtil {

static constexpr int NEEDED_TEXTURE_SIZE = 4096;

// The iPhone is asked for before the Mac, since __APPLE__ is defined on both.
static constexpr Platform PLATFORM =
#if defined(__ANDROID__)
    ANDROID;
#elif defined(__APPLE__) && defined(__ENVIRONMENT_IPHONE_OS_VERSION_MIN_REQUIRED__)
    IPHONE;
#elif defined(_WIN32)
    WINDOWS;
#elif defined(__APPLE__)
    MACOS;
#else
    OTHER;
#endif

// Linux has this file on many machines; where it is missing or empty, the name is "PC".
static std::string ReadModel() {
    std::string model;
    std::ifstream file("/sys/class/dmi/id/product_name");
    std::getline(file, model);
    return model.empty() ? "PC" : model;
}

// The order is that of POSIX: LC_ALL outranks the others, and an empty variable counts as unset.
static std::string ReadLanguage() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(name); value && *value) return value;
    return "";
}

Facts& Device() {
    static Facts facts{PLATFORM, ReadModel(), 0, false, ReadLanguage()};
    return facts;
}

Platform GetPlatform() { return Device().platform; }
std::string GetDeviceName() { return Device().model; }

// On Android this is false until the graphics' abilities have been filled in, because they begin
// as 0 and false.
bool IsSupported() {
    const Facts& device = Device();
    return device.platform != ANDROID || (device.maxTextureSize >= NEEDED_TEXTURE_SIZE && device.hasAstc6x6);
}

}  // namespace Olvo::DeviceUtil
