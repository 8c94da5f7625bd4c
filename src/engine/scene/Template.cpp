#include "engine/scene/Template.h"

#include <map>

#include "base/Log.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TemplateCopy.h"
#include "engine/scene/TemplateReader.h"

namespace Olvo {

using ContentText::Kind;

// Never freed: components hold on to them.
static const Template* Intern(std::string_view name, bool isScene) {
    static auto* all = new std::map<std::string, Template, std::less<>>[2];
    auto& known = all[isScene];
    const auto found = known.find(name);
    if (found != known.end()) return &found->second;
    return &known.try_emplace(std::string(name), std::string(name), isScene).first->second;
}

Template::Template(std::string name, bool isScene) : name(std::move(name)), isScene(isScene) {}
Template::~Template() = default;

bool Template::Exists(std::string_view name) { return TemplateReader::Exists(name); }

const Template* Template::Find(std::string_view name) {
    if (Exists(name)) return Intern(name, false);
    Log::Warning("there is no template ", name);
    return nullptr;
}

const Template* Template::FindScene(std::string_view name) {
    if (ContentText::Find(Kind::SCENE, name)) return Intern(name, true);  // read, for it may be damaged
    Log::Warning("there is no scene ", name);
    return nullptr;
}

const Template* Template::Define(std::string_view name, std::string text) {
    TemplateReader::Define(name, std::move(text));
    const Template* found = Intern(name, false);
    found->plan.reset();
    return found;
}

void Template::Forget(std::string_view name) {
    TemplateReader::Forget(name);
    Intern(name, false)->plan.reset();
}

std::vector<std::string> Template::Check() const {
    if (!plan) {
        plan = std::make_unique<TemplatePlan>();
        TemplateReader(*plan).Read(name, isScene);
    }
    return plan->faults;
}

std::vector<std::string> Template::CheckAll() {
    std::vector<std::string> faults;
    auto check = [&](const Template* source) {
        for (std::string& fault : source->Check()) faults.push_back(std::move(fault));
    };
    for (const std::string& name : ContentText::Names(Kind::TEMPLATE))
        if (name != "styles") check(Intern(name, false));
    for (const std::string& name : ContentText::Names(Kind::SCENE)) check(Intern(name, true));
    return faults;
}

const TemplatePlan* Template::Plan() const {
    if (!plan)
        for (const std::string& fault : Check()) Log::Error(fault);
    return plan.get();
}

Node* Copy(const Template* source, Node* parent) {
    if (!source) {
        Log::Warning("no template to copy");
        return nullptr;
    }
    Scene& scene = parent ? *parent->GetScene() : Scene::Current();
    if (scene.IsUnloading()) {
        Log::Warning("no copy in an unloading scene: ", source->Name());
        return nullptr;
    }
    return TemplateCopy::Make(*source->Plan(), parent, scene);
}

void CopyIntoScene(const Template* source, Scene& scene) { TemplateCopy::Make(*source->Plan(), nullptr, scene); }

}  // namespace Olvo
