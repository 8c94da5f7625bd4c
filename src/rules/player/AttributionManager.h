#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Event.h"

namespace Olvo {

// Reports the player's milestones to the attribution service, which sits behind the hooks: a name and values.
class AttributionManager {
public:
    using Values = std::vector<std::pair<std::string, std::string>>;
    static inline Hook<void(const std::string& eventName, const Values& values)> OnSendEvent{
        "AttributionManager::OnSendEvent"};
    static inline Hook<void()> OnStartService{"AttributionManager::OnStartService"};  // once in a process
    static inline Hook<void(const std::string& userId)> OnSetUserId{"AttributionManager::OnSetUserId"};
    static inline Hook<void(const std::string& referrer, const std::string& channel)> OnGenerateInviteLink{
        "AttributionManager::OnGenerateInviteLink"};
    static inline Hook<void(const std::string& text)> OnShareText{"AttributionManager::OnShareText"};

    static void Init();  // at each login
    static void SetUserId();
    static void GenerateInviteLink();
    static void SetInviteUrl(std::string url);  // the service's answer; empty: it has no links
    static std::string GetInviteUrl();
    // {0} becomes the player's id, {1} the link. False, and nothing is shared, until the service has answered.
    static bool Invite(std::string_view text);

    static void SendLoginEvent();
    static void SendTutorialEvent();
    static void SendIdfaAuthorizedEvent();
    static void SendIdfaDeniedEvent();
    static void SendAfLevelUpEvent(int newLevel);
    static void SendLevelUpEvent(int level);
    static void SendPurchaseEvent(const std::string& contentId, const std::string& orderId, const std::string& revenue,
                                  const std::string& currency);

    static void SendJewelShortenCropWaitEvent(int jewelCount);
    static void SendJewelShortenItemWaitEvent(int jewelCount);
    static void SendJewelCompensateItemEvent(int jewelCount);
    static void SendJewelExpandGardenEvent(int jewelCount);
    static void SendJewelExpandStorageEvent(int jewelCount);
    static void SendJewelShopEvent(int jewelCount);

    // How many decorations with this id stand on the farm now.
    static void SendFacilityBuildCompleteEvent(int decoId, int decoCount);
    static void SendExpandStoragEvent(int capacity);
    static void SendGetCostumeCountEvent(int count);
    static void SendShovelEvent();
    static void SendInviteEvent();
};

}  // namespace Olvo
