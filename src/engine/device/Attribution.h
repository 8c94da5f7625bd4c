#pragma once
// Reports the player's milestones to whoever brought the player here. A desktop reports nothing to anybody.

#include <functional>
#include <map>
#include <string>

#include "base/Event.h"
#include "engine/device/PhoneService.h"

namespace Olvo {

class Attribution : public PhoneService<Attribution> {
public:
    struct Keys {  // never for the log
        std::string devKey, appId, inviteTemplateId;
    };

    Event<const std::string&> OnOpenStoreLink;  // the service wants this address opened

    virtual void Configure(const Keys& keys) = 0;
    virtual void Start() = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void Send(const std::string& event, const std::map<std::string, std::string>& values) = 0;
    // The link arrives later, or never. It is empty where there is no store page to lead to.
    virtual void MakeInviteLink(const std::string& referrer, const std::string& channel,
                                std::function<void(const std::string& url)> onMade) = 0;

    static std::unique_ptr<Attribution> MakeStandIn();
};

}  // namespace Olvo
