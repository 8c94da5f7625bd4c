#pragma once
// Some phones let the player say whether the adverts that led here may be known by the game's services.

#include "engine/device/PhoneService.h"

namespace Olvo {

class TrackingPermission : public PhoneService<TrackingPermission> {
public:
    enum class Status { UNDETERMINED, DENIED, AUTHORIZED };

    virtual Status GetStatus() const = 0;  // on a desktop there is nothing to determine
    virtual void Request() = 0;            // the phone asks; its status tells the answer

    static std::unique_ptr<TrackingPermission> MakeStandIn();
};

}  // namespace Olvo
