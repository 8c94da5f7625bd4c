#pragma once
// Videos that pay a reward. On a desktop there are none, and whoever asks for one is rewarded at once.

#include <string>

#include "base/Event.h"
#include "engine/device/PhoneService.h"

namespace Olvo {

class VideoAds : public PhoneService<VideoAds> {
public:
    virtual void Start(const std::string& /*appKey*/, const std::string& /*userId*/) {}  // at each login
    virtual bool IsAvailable() const = 0;
    virtual void Show(const std::string& placement) = 0;
    virtual void SetPaused(bool /*isPaused*/) {}  // the application leaves the screen, or is back

    Event<> OnOpened, OnStarted, OnEnded, OnClosed;
    Event<const std::string&> OnRewarded;  // placement
    Event<int> OnShowFailed;               // the service's error code

    static std::unique_ptr<VideoAds> MakeStandIn();
};

}  // namespace Olvo
