#pragma once

#include <string>

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Template;

// Starts everything that lives as long as the process, in its order, and holds it under the name "Eternal".
class GameInitializer : public Component {
public:
    static inline Event<Node&> OnStarted;  // "Eternal" stands, and nothing has been asked of a server yet

    // False only while a scene was opened without the normal road: objects that need what stands here then do nothing,
    // and the scene is loaded again later.
    static void GiveUpDamaged(const std::string& what);  // something that ships with the game can't be read
    static bool IsInitialize();

    void Awake() override;
    void Update() override;
    void LateUpdate() override;
    void OnPause(bool paused) override;

private:
    Routine Init();
    Routine InitScreenSize();
    void CreateEternalObject();

    std::vector<const Template*> DataPrefabList;  // managers
    FIELDS(GameInitializer, DataPrefabList)
};

}  // namespace Olvo
