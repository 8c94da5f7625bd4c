#pragma once

#include <utility>

#include "base/Fields.h"
#include "base/Routine.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class HudMark;
class Image;

// The guest's sign. It stands on a node above its place, which it shows while there is a guest or a result.
class ShowVisitorEventButton : public Component {
public:
    void Awake() override;
    void OnEnable() override { Update(); }
    void Update() override;

private:
    void OpenPopup();
    void SetSyncing(bool isSyncing);
    static Routine StartCharaTalk(int groupId);

    Ref<Node> visitorEventPlace, visitorLoading;
    Ref<Button> visitorEventButton;
    Ref<Image> visitorPointTarget;  // its picture
    Ref<HudMark> visitorMark;
    std::pair<int, int> shown;  // type and state
    RoutineOwner firstEntry;    // goes on while the buttons hide behind the talk
    FIELDS(ShowVisitorEventButton, visitorEventPlace, visitorLoading, visitorEventButton, visitorPointTarget,
           visitorMark)
};

}  // namespace Olvo
