#pragma once

#include "client/scenes/GameInitializer.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

// Base of the controllers of scenes that are played in.
template <class T>
class BaseScene : public SceneSingleton<T> {
public:
    virtual void Init() {}  // only once all that lives across scenes stands

    void Awake() override {
        if (GameInitializer::IsInitialize()) Init();
    }
};

}  // namespace Olvo
