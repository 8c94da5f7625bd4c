#pragma once
// Adverts between screens, and the page of advertisers' offers. Only a phone has any: elsewhere, and without a manager,
// each caller goes on at once.

#include <functional>
#include <map>
#include <string>

#include "base/Fields.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class OfferwallManager : public SceneSingleton<OfferwallManager> {
public:
    enum class PlacementType { OFFERWALL = 0, F1 = 1, SHOP = 2, IAP = 3, DECO = 4, MAIL = 5 };

    static inline bool DEBUG_RELEASE_CONNECT = false;  // of the developer's menu

    static void SetUserId();  // at each login
    static void ShowOfferwall(std::function<void()> onFailed);
    static void ShowPlacement(PlacementType type, std::function<void()> callback = nullptr);  // when it is gone
    static std::string GetPlacementName(PlacementType type);

    void SetPlacement();  // all anew: each interstitial may show once more
    void DebugInit();

    void Awake() override;
    void OnEnable() override;
    void OnDisable() override { serviceEvents.End(); }

private:
    Routine InitPlacement();
    static Routine SendUserId();
    void OnRequested(const std::string& placement);
    void OfferwallFailed(const std::string& placement);
    void Block();
    void Unblock(std::function<void()> then);

    bool setUserId = false;
    bool isBlocking = false;  // something is shown, or the offerwall is on its way
    std::map<PlacementType, std::string> placementDict;
    std::function<void()> onDismissPlacement, onOfferwallFailed;
    Subscriptions serviceEvents;
};

}  // namespace Olvo
