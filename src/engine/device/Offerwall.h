#pragma once
// Adverts between screens and a page of advertisers' offers, by placement name. A desktop is never connected.

#include <map>
#include <string>

#include "base/Event.h"
#include "engine/device/PhoneService.h"

namespace Olvo {

class Offerwall : public PhoneService<Offerwall> {
public:
    virtual bool IsConnected() const = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void Request(const std::string& placement) = 0;
    virtual bool HasContent(const std::string& placement) const = 0;
    virtual bool IsReady(const std::string& placement) const = 0;
    virtual void Show(const std::string& placement) = 0;
    virtual void SetPushToken(const std::string& token) = 0;
    virtual void PassMessage(const std::map<std::string, std::string>& data) = 0;
    virtual void TrackPurchase(const std::string& productId, const std::string& currency, double price,
                               const std::string& transactionId) = 0;
    virtual void TrackSignedPurchase(const std::string& productDetails, const std::string& purchaseData,
                                     const std::string& signature) = 0;

    Event<> OnConnected, OnConnectFailed;
    Event<> OnUserIdSet;
    // Texts are passed by reference; a handler that needs one after it returns has to copy it.
    Event<const std::string&> OnUserIdFailed;                              // error text
    Event<const std::string&> OnRequested, OnReady, OnShown, OnDismissed;  // placement
    Event<const std::string&, const std::string&> OnRequestFailed;         // placement, error text

    static std::unique_ptr<Offerwall> MakeStandIn();
};

}  // namespace Olvo
