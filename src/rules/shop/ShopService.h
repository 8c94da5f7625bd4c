#pragma once

#include "rules/api/ShopMessages.h"
#include "rules/player/ApiHandler.h"
#include "rules/shop/IShopService.h"

namespace Olvo {

// An offer whose purchase is told to the server by a REQ.
template <class REQ>
class ShopService : public IShopService {
protected:
    using IShopService::IShopService;

    virtual void MarkPurchased(int64_t) {}  // at that time; before the server has answered
    virtual REQ CreateRequest() const = 0;  // names the offer

private:
    void Send(std::string updatedStatus, int64_t purchasedAt, OnReply onReply) final {
        MarkPurchased(purchasedAt);
        REQ api = CreateRequest();
        api.purchasedAt = purchasedAt;
        api.updatedStatusRaw = std::move(updatedStatus);
        const auto onSuccess = [onReply](const Rec<Net::Api::ShopBuyApiResponse>& reply) {
            if (reply) onReply(*reply);
        };
        ApiHandler::SendQueue(std::move(api), onSuccess, Blocker::SHOWN);
    }
};

}  // namespace Olvo
