#pragma once
// Loads scenes by the names of their files in content/scenes.

#include <memory>
#include <string>
#include <string_view>

#include "base/Event.h"

namespace Olvo {

class Template;

// A load under way. It can be waited for, also by routines that outlive the old scene.
class SceneLoad {
public:
    float Progress() const { return progress; }  // 0 to 1
    bool IsDone() const { return done; }         // the new scene stands, or the one that overtook it, or there is none
    bool KeepWaiting() const { return !done; }

private:
    friend class Scenes;
    void Finish();

    std::string name;
    const Template* source = nullptr;
    float progress = 0;
    bool done = false;
    std::shared_ptr<SceneLoad> overtaken;  // ends with this one
};

class Scenes {
public:
    // Carried out at the beginning of the next frame: the destroy hooks of the old objects, then the new ones.
    static std::shared_ptr<SceneLoad> Load(std::string_view name);
    // Reads the file first, over some frames.
    static std::shared_ptr<SceneLoad> LoadAsync(std::string_view name);
    static std::string CurrentName();

    static inline Event<const std::string&> OnLoaded;
    static inline Event<const std::string&> OnMissing;

    // For the frame loop.
    static void CarryOut();
    static void UnloadAll();

private:
    static std::shared_ptr<SceneLoad> Begin(std::string_view name, float progress);
};

}  // namespace Olvo
