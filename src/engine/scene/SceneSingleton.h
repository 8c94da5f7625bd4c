#pragma once
// Base of the managers of which a scene has one: `class FarmManager : public SceneSingleton<FarmManager>`.

#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"

namespace Olvo {

template <class T>
class SceneSingleton : public Component {
public:
    // The live one in the loaded scenes, or null. It is looked up once and never created.
    static T* Instance() {
        static Ref<T> found;
        if (!found || found->IsDestroyed()) found = Scene::Find<T>();
        return found;
    }
};

}  // namespace Olvo
