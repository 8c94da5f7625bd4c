#include "engine/scene/Scenes.h"

#include "base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

namespace Olvo {

static std::shared_ptr<SceneLoad> next;  // the newest wins
static std::unique_ptr<Scene> loaded;

void SceneLoad::Finish() {
    progress = 1;
    done = true;
    if (overtaken) overtaken->Finish();
}

std::shared_ptr<SceneLoad> Scenes::Begin(std::string_view name, float progress) {
    auto load = std::make_shared<SceneLoad>();
    load->name = name;
    load->source = Template::FindScene(name);
    load->progress = progress;
    if (load->source) {
        load->overtaken = std::exchange(next, load);
        return load;
    }
    Log::Error("there is no scene ", name);
    load->Finish();
    OnMissing.Raise(load->name);
    return load;
}

std::shared_ptr<SceneLoad> Scenes::Load(std::string_view name) { return Begin(name, 0.9f); }
std::shared_ptr<SceneLoad> Scenes::LoadAsync(std::string_view name) { return Begin(name, 0); }
std::string Scenes::CurrentName() { return loaded ? loaded->Name() : ""; }

void Scenes::CarryOut() {
    if (!next) return;
    if (next->progress < 0.9f) {
        if (next->progress > 0) next->source->Plan();
        next->progress = next->progress > 0 ? 0.9f : 0.1f;
        return;
    }
    const std::shared_ptr<SceneLoad> load = std::exchange(next, nullptr);
    if (loaded) loaded->Unload();
    loaded = std::make_unique<Scene>(load->name);
    Scene::SetCurrent(loaded.get());
    CopyIntoScene(load->source, *loaded);
    load->Finish();
    OnLoaded.Raise(load->name);
}

void Scenes::UnloadAll() {
    next = nullptr;
    Scene::Current().Unload();
    Scene::Kept().Unload();
}

}  // namespace Olvo
