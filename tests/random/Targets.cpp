#include "tests/random/Targets.h"

#include "base/TextOf.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmTouchObject.h"
#include "client/farm/TouchManager.h"
#include "client/farm/decos/DecoObject.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

static const Node* TopmostAt(Vec2 point) {
    if (!Rect{{0, 0}, Surface::Size()}.Contains(point)) return nullptr;
    std::vector<Drawable*> hits;
    Hits::At(point, hits);
    return hits.empty() ? nullptr : &hits[0]->GetNode();
}

static const Node* WhoAnswers(const Node* node) {
    for (; node; node = node->Parent())
        for (const Component* component : node->Components()) {
            const auto* handler = dynamic_cast<const PointerHandler*>(component);
            if (handler && (handler->HandlesPointer(PointerKind::Click) || handler->HandlesPointer(PointerKind::Down)))
                return node;
        }
    return nullptr;
}

static bool IsFarm(const Node* node) { return node && node->Get<TouchManager>(); }

static Target TargetAt(std::string name, Vec2 point) {
    const Vec2 share = point / Surface::Size();
    return {std::move(name), {share.x * 1280, (1 - share.y) * 720}};
}

static std::string PathOf(const Node& node) {
    return node.Parent() ? PathOf(*node.Parent()) + "/" + node.Name() : node.Name();
}

static void AddWidgets(const Node& node, std::vector<Target>& targets) {
    if (!node.IsActive() || node.IsDestroyed()) return;
    for (const Node* child : node.Children()) AddWidgets(*child, targets);
    const Drawable* drawable = node.Get<Drawable>();
    const Node* answering = drawable && drawable->touchable ? WhoAnswers(&node) : nullptr;
    if (!answering || IsFarm(answering)) return;
    const Rect bounds = drawable->Bounds();
    // The middle of a backdrop lies under its popup.
    for (const float share : {0.5f, 0.1f, 0.9f}) {
        const Vec2 point = ScreenPoint::ToSurface(node, bounds.min + bounds.Size() * share);
        if (TopmostAt(point) == &node) return targets.push_back(TargetAt(PathOf(node), point));
    }
}

static void AddFarm(std::vector<Target>& targets) {
    const BaseFarm* farm = FarmManager::GetFarm();
    const Camera* camera = FarmManager::FarmCamera();
    if (!farm || !camera) return;
    const auto add = [&](std::string name, Vec2 point) {
        if (IsFarm(WhoAnswers(TopmostAt(point)))) targets.push_back(TargetAt("farm/" + name, point));
    };
    add("ground", Surface::Size() / 2);
    for (const FarmTouchObject* thing : farm->GetNode().AllBelow<FarmTouchObject>()) {
        if (!thing->GetNode().IsActive()) continue;
        const auto* deco = dynamic_cast<const DecoObject*>(thing);
        const bool works = deco && deco->GetDecoData().facilityType != 0;
        add(works ? TextOf(deco->DecoId()) : std::string(thing->ClassName()),
            camera->ToSurface(thing->GetNode().WorldPosition() - Vec2{0, 20}));
    }
}

std::vector<Target> FindTargets() {
    std::vector<Target> targets;
    for (const Scene* scene : {&Scene::Current(), &Scene::Kept()})
        for (const Node* root : scene->Roots()) AddWidgets(*root, targets);
    AddFarm(targets);
    return targets;
}

}  // namespace Olvo
