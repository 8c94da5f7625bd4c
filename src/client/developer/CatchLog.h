#pragma once

#include <deque>
#include <string>
#include <thread>
#include <vector>

#include "base/Fields.h"
#include "base/Log.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Text;

// The end of the log, on screen: bugs always, everything while it is switched on.
class CatchLog : public Component {
public:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override { listening.End(); }
    void LateUpdate() override;

private:
    void SwitchOver();
    void Catch(Log::Kind kind, const std::string& message);
    void Add(const std::string& message, const char* color);
    void Show();

    Ref<Text> text;
    Ref<Node> background;
    bool useTimeStamp = true, coloredByLogType = true;
    std::vector<std::string> ignore = {"[OVR"};
    FIELDS(CatchLog, text, background, useTimeStamp, coloredByLogType, ignore)

    bool showAll = false;
    std::deque<std::string> lines;
    bool hasNews = false;
    const std::thread::id mainThread = std::this_thread::get_id();
    Subscription listening;
};

}  // namespace Olvo
