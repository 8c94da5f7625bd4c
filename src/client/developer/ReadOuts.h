#pragma once
// Labels that the developer's menu shows and hides.

#include "client/developer/UiDebugMenu.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Text;

// Hidden until its command is raised.
class ReadOut : public Component {
public:
    void Start() override;

protected:
    Ref<Text> tmpro;

private:
    DebugTag debugTag = DebugTag::DISPLAY_FPS;
    FIELDS(ReadOut, tmpro, debugTag)
};

// The frames of the last second, and the longest of them.
class UiFpsText : public ReadOut {
public:
    void OnEnable() override;
    void Update() override;

private:
    Routine Tell();

    int frame = 0, longest = 0;
    double lastUpdate = 0;
};

// The heap, in megabytes.
struct MemoryChecker {
    float Used = 0, Unused = 0, Total = 0;
    void Update();
};

class UiMemoryText : public ReadOut {
public:
    void Update() override;

private:
    MemoryChecker memory;
};

}  // namespace Olvo
