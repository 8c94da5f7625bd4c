#pragma once
// Messages that a server pushes to phones. A desktop has no such service.

#include <functional>
#include <map>
#include <string>

#include "base/Event.h"
#include "engine/device/PhoneService.h"

namespace Olvo {

class PushMessages : public PhoneService<PushMessages> {
public:
    static constexpr int AVAILABLE = 0;

    virtual void RegisterOnStart() = 0;
    virtual void Check(std::function<void(int status)> onChecked) = 0;  // repairs what it needs; answers later

    Event<const std::string&> OnToken;
    Event<const std::string&, const std::map<std::string, std::string>&> OnMessage;  // sender, data

    static std::unique_ptr<PushMessages> MakeStandIn();
};

}  // namespace Olvo
