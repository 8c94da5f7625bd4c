#pragma once

#include <string>

#include "base/Log.h"

namespace Olvo {

struct PlayOptions;

// What holds from the first moment on: the error policy, and the road through the first scenes. That is
// InitializeScene, LogoScene, TitleScene, MainScene; a developer who opens another scene is led round to it.
class StartUp {
public:
    // Opens the save, the window (none for a drive), the shipped archive, the fonts and the tables.
    static bool Open(const PlayOptions& options);
    static void Refuse(const PlayOptions& options, const char* textKey);  // instead of Open: tells why not
    static void Init(const std::string& firstScene);

    // An error, assertion or exception marks a bug: the reason is written down and the process ends a second later.
    static void HandleLog(Log::Kind kind, const std::string& text);
};

}  // namespace Olvo
