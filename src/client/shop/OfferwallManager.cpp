/*
 * Shows interstitials that were requested ahead, and the offerwall, which is requested at the
 * moment a caller wants it. InitPlacement waits for the connection and the user id before
 * SetPlacement fills placementDict; ShowPlacement takes one entry out, while the offerwall is
 * shown from OnReady. Block and Unblock frame both ways, so one thing is on at a time, and Unblock
 * hands control back to the caller.
 */
#include "client/shop/OfferwallManager.h"

#include "base/DeviceUtil.h"
#include "base/Log.h"
#include "engine/device/Offerwall.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Outside.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(OfferwallManager, Component);

static constexpr const char* OFFERWALL_NAME = "Offerwall";

static bool IsPhone() {
    const DeviceUtil::Platform platform = DeviceUtil::GetPlatform();
    return platform == DeviceUtil::ANDROID || platform == DeviceUtil::IPHONE;
}

std::string OfferwallManager::GetPlacementName(PlacementType type) {
    const auto& settings = MasterDataManager::Setting;
    switch (type) {
        case PlacementType::OFFERWALL: return OFFERWALL_NAME;
        case PlacementType::F1: return settings.GetStrValue("tapjoy_interstitial_farm");
        case PlacementType::SHOP: return settings.GetStrValue("tapjoy_interstitial_dailyshop");
        case PlacementType::IAP: return settings.GetStrValue("tapjoy_interstitial_jewelshop");
        case PlacementType::DECO: return settings.GetStrValue("tapjoy_interstitial_deco");
        case PlacementType::MAIL: return settings.GetStrValue("tapjoy_interstitial_mailbox");
    }
    return "";
}

// --- Getting ready -----------------------------------------------------------------------------

void OfferwallManager::Awake() {
    // Without these steps placementDict stays empty, so ShowOfferwall and ShowPlacement go on at
    // once.
    if (!IsPhone()) return;
    StartRoutine(InitPlacement());
    subscriptions += Outside::OnServerSet.Subscribe([this] { SetPlacement(); });
}

void OfferwallManager::DebugInit() {
    if (IsPhone()) StartRoutine(InitPlacement());
}

void OfferwallManager::OnEnable() {
    Offerwall& service = Offerwall::Get();
    serviceEvents += service.OnUserIdSet.Subscribe([this] { setUserId = true; });
    serviceEvents += service.OnUserIdFailed.Subscribe([](const std::string& error) { Log::Plain("User id: ", error); });
    serviceEvents += service.OnRequested.Subscribe([this](const std::string& placement) { OnRequested(placement); });
    serviceEvents += service.OnRequestFailed.Subscribe([this](const std::string& placement, const std::string& error) {
        Log::Plain("The request for ", placement, " has failed: ", error);
        // Has an effect for the offerwall alone; a failed interstitial is just logged.
        OfferwallFailed(placement);
    });
    serviceEvents += service.OnReady.Subscribe([](const std::string& placement) {
        // An interstitial that becomes ready waits for ShowPlacement; the offerwall is shown right
        // away, as its caller is already waiting.
        if (placement == OFFERWALL_NAME && Offerwall::Get().HasContent(placement)) Offerwall::Get().Show(placement);
    });
    serviceEvents +=
        service.OnShown.Subscribe([](const std::string& placement) { Log::Plain(placement, " is shown"); });
    // After the offerwall this callback is empty, so its caller is not told of the dismissal.
    serviceEvents += service.OnDismissed.Subscribe([this](const std::string&) { Unblock(onDismissPlacement); });
}

void OfferwallManager::SetUserId() {
    OfferwallManager* manager = Instance();
    if (!manager) return;
    // Stays false until the service reports the id as set, which holds back an InitPlacement that
    // is still waiting.
    manager->setUserId = false;
    if (IsPhone()) manager->StartRoutine(SendUserId());
}

Routine OfferwallManager::SendUserId() {
    while (!Offerwall::Get().IsConnected()) co_await NextFrame();
    Offerwall::Get().SetUserId(std::to_string(LocalSaveDataService::GetUserId()));
}

Routine OfferwallManager::InitPlacement() {
    while (!Offerwall::Get().IsConnected() || !setUserId) co_await NextFrame();
    SetPlacement();
}

void OfferwallManager::SetPlacement() {
    if (!Offerwall::Get().IsConnected()) return;
    // The loop relies on the types being numbered without gaps from OFFERWALL 0 to MAIL 5; a new
    // type has to lie in between.
    for (int number = int(PlacementType::OFFERWALL); number <= int(PlacementType::MAIL); number++) {
        const auto type = PlacementType(number);
        placementDict[type] = GetPlacementName(type);
        if (type != PlacementType::OFFERWALL) Offerwall::Get().Request(placementDict[type]);
    }
}

// --- Showing -----------------------------------------------------------------------------------

void OfferwallManager::ShowOfferwall(std::function<void()> onFailed) {
    OfferwallManager* manager = Instance();
    if (!manager || manager->isBlocking || !manager->placementDict.contains(PlacementType::OFFERWALL)) {
        if (onFailed) onFailed();
        return;
    }
    manager->Block();
    // OfferwallFailed takes an empty callback to mean that no offerwall is under way, so a caller
    // without one gets a function that does nothing; otherwise the blocker would stay after a
    // failure.
    manager->onOfferwallFailed = onFailed ? std::move(onFailed) : [] {};
    Offerwall::Get().Request(OFFERWALL_NAME);
}

void OfferwallManager::OnRequested(const std::string& placement) {
    if (Offerwall::Get().HasContent(placement)) return;
    Log::Plain("No content available for ", placement);
    OfferwallFailed(placement);
}

void OfferwallManager::OfferwallFailed(const std::string& placement) {
    if (placement == OFFERWALL_NAME && onOfferwallFailed) Unblock(onOfferwallFailed);
}

void OfferwallManager::ShowPlacement(PlacementType type, std::function<void()> callback) {
    OfferwallManager* manager = Instance();
    const bool mayShow = manager && !manager->isBlocking && manager->placementDict.contains(type) &&
                         MasterDataManager::Setting.GetBoolValue("tapjoy_interstitial_enabled");
    // mayShow is tested first, which keeps a missing manager from being used and the index from
    // adding an empty entry.
    if (!mayShow || !Offerwall::Get().IsReady(manager->placementDict[type])) {
        if (callback) callback();
        return;
    }
    manager->Block();
    manager->onDismissPlacement = std::move(callback);
    // extract removes the name, so this type does not show again until SetPlacement has put it
    // back.
    Offerwall::Get().Show(manager->placementDict.extract(type).mapped());
}

void OfferwallManager::Block() {
    isBlocking = true;
    Outside::ActiveBlocker();
}

void OfferwallManager::Unblock(std::function<void()> then) {
    // The parameter is a copy, so clearing the members does not touch it. It runs last, with the
    // blocking already over, so that it can open the next advert itself.
    onDismissPlacement = nullptr;
    onOfferwallFailed = nullptr;
    if (std::exchange(isBlocking, false)) Outside::HideBlocker();
    if (then) then();
}

}  // namespace Olvo
