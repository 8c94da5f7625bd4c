/*
 * Carries a purchase from its start through the store to the server and back. InitiatePurchase
 * records the start and calls the store; OnPurchased sends the receipt of a started product to the
 * server through Process, and files one that nobody started as pending, for RetryPending to send
 * later. Confirm tells the store once the server has accepted the receipt or had it already. The
 * state lives in one shared IAPWrapper, and the static functions of IAPManager pass their calls on
 * to it.
 */
#include "client/shop/IAPManager.h"

#include <algorithm>
#include <map>
#include <set>

#include "base/Format.h"
#include "base/Log.h"
#include "client/shop/ReceiptWrapper.h"
#include "engine/device/TestStore.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/shop/JewelShopService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

namespace {

using PurchaseEvent = IAPManager::PurchaseEvent;
using Receipt = std::shared_ptr<ReceiptWrapper>;

constexpr int TEST_YEN_PER_JEWEL = 12;

// What a start has to remember until the store answers. A retry has no limited shop data and
// passes null there.
struct PurchasingData {
    Rec<UserData::IAPLimitedShopData> limitedShopData;
    OptionalPosition screenPosition;
    std::function<void()> onSucceeded;
};

class IAPWrapper final : public IIAPWrapper {
public:
    void Init(ProcessPurchase newProcessPurchase) override;
    std::optional<std::string> GetLocalizedPriceString(const std::string& productId) const override;
    bool IsPending(const std::string& productId) const override;
    void InitiatePurchase(const std::string& productId, Rec<UserData::IAPLimitedShopData> limitedShopData,
                          OptionalPosition screenPosition, std::function<void()> onSucceeded) override;
    bool RetryPending(OptionalPosition screenPosition, std::function<void()> onSucceed);

    bool isInitialized = false;
    std::optional<StoreInitFailure> initializationFailureReason;
    std::vector<Receipt> pendingPurchases;  // one for a product, in the order of their coming

private:
    void ListenTo(AppStore& store);
    bool CanSell() const;
    void OnPurchased(const StoreProduct& product);
    void KeepPending(const Receipt& receipt);
    void EndStarted(const std::string& productId, PurchaseEvent how);
    void Process(const Receipt& receipt, const PurchasingData& data, PurchaseCaller caller);
    void OnPurchaseApiSucceeded(const ReceiptWrapper& receipt);
    bool OnPurchaseApiFailed(const ReceiptWrapper& receipt, int errorCode);
    void Confirm(const StoreProduct& product);

    ProcessPurchase processPurchase;
    std::map<std::string, PurchasingData> purchasingDataDictionary;  // started, and not yet answered by the store
    std::set<std::string> bookedTransactions;                        // while the store could not be told
    Subscriptions listening;
};

// Built at the first call, so the hook below, set up during static initialization, needs no
// finished wrapper: its lambda asks for it when it is used.
IAPWrapper& TheWrapper() {
    static IAPWrapper wrapper;
    return wrapper;
}

Fills fillStore(JewelShopService::FindStore, [] { return &IAPManager::Initiator(); });

Fills fillTestPrices(TestStore::PriceInYen, [](const std::string& productId) {
    const Master::Jewel* product = MasterDataManager::Jewel.FindByProductId(productId);
    // A product of 100 jewels costs 100 * 12 = 1200 yen in the test store; one that the master
    // data lacks costs 0.
    return product ? product->jewel * TEST_YEN_PER_JEWEL : 0;
});

// --- The store ---------------------------------------------------------------------------------

void IAPWrapper::Init(ProcessPurchase newProcessPurchase) {
    // From here until the store reports back nothing is sold, and confirmations are booked instead
    // of sent.
    isInitialized = false;
    // Every open start gets its DONE, to match its PROCESSING. The key is copied, as EndStarted
    // erases the very entry it comes from.
    while (!purchasingDataDictionary.empty())
        EndStarted(std::string(purchasingDataDictionary.begin()->first), PurchaseEvent::DONE);
    // These can go because the store delivers unconfirmed purchases again. bookedTransactions
    // stays, since it has to recognize them then.
    pendingPurchases.clear();
    processPurchase = std::move(newProcessPurchase);
    // Listening starts before the store does, so that an answer given at once is heard.
    ListenTo(AppStore::Get());
    AppStore::Get().Init(MasterDataManager::Jewel.GetProductIds());
}

void IAPWrapper::ListenTo(AppStore& store) {
    // Drops the subscriptions of an earlier Init; otherwise the store's events would be handled
    // twice.
    listening.End();
    listening += store.OnInitialized.Subscribe([this] { isInitialized = true; });
    listening += store.OnInitFailed.Subscribe([this](StoreInitFailure why) { initializationFailureReason = why; });
    listening += store.OnPurchased.Subscribe([this](const StoreProduct& product) { OnPurchased(product); });
    // A deferred purchase is no longer waited for. If its payment arrives later, OnPurchased finds
    // no start and keeps it as pending, unless the product has been started again.
    listening += store.OnDeferred.Subscribe(
        [this](const StoreProduct& product) { EndStarted(product.id, PurchaseEvent::GOOGLE_DEFFERED); });
    listening += store.OnPurchaseFailed.Subscribe([this](const StoreProduct& product, StorePurchaseFailure why) {
        purchasingDataDictionary.erase(product.id);
        IAPManager::OnPurchaseFailed.Raise(product, why);
    });
}

std::optional<std::string> IAPWrapper::GetLocalizedPriceString(const std::string& productId) const {
    const StoreProduct* product = isInitialized ? AppStore::Get().Find(productId) : nullptr;
    return product ? std::optional(product->priceText) : std::nullopt;
}

// In the tutorial no receipt would reach the server.
bool IAPWrapper::CanSell() const { return isInitialized && !TutorialService::IsProcessing(); }

void IAPWrapper::InitiatePurchase(const std::string& productId, Rec<UserData::IAPLimitedShopData> limitedShopData,
                                  OptionalPosition screenPosition, std::function<void()> onSucceeded) {
    if (!CanSell()) return Log::Warning("The store is not ready to sell ", productId);
    const PurchasingData data{std::move(limitedShopData), screenPosition, std::move(onSucceeded)};
    // Only a new key raises PROCESSING. A second start of the same product replaces the data but
    // adds no cover, so one DONE is enough to end both.
    if (purchasingDataDictionary.insert_or_assign(productId, data).second)
        IAPManager::OnPurchaseProcessing.Raise(PurchaseEvent::PROCESSING);
    AppStore::Get().Purchase(productId);
}

// Each start has covered the screen once.
void IAPWrapper::EndStarted(const std::string& productId, PurchaseEvent how) {
    // erase returns 0 for a product that was not started or has already ended, and then nothing is
    // raised.
    if (purchasingDataDictionary.erase(productId)) IAPManager::OnPurchaseProcessing.Raise(how);
}

void IAPWrapper::OnPurchased(const StoreProduct& product) {
    // The server already has this transaction from the time when the store was starting, so it is
    // confirmed without sending the receipt again.
    if (bookedTransactions.erase(product.transactionId)) return Confirm(product);
    const Receipt receipt = ReceiptWrapper::Create(product, DeviceUtil::GetPlatform());
    if (!receipt || !MasterDataManager::Jewel.FindByProductId(product.id)) {
        Log::Warning("The purchase of ", product.id, " is unknown or can't be read; it stays unconfirmed");
        return EndStarted(product.id, PurchaseEvent::DONE);
    }
    if (!receipt->IsPaid()) return;
    const auto started = purchasingDataDictionary.find(product.id);
    if (started == purchasingDataDictionary.end()) return KeepPending(receipt);
    // Works on a copy of the data, since the entry may be erased while Process runs.
    Process(receipt, PurchasingData(started->second), PurchaseCaller::STARTED);
    EndStarted(product.id, PurchaseEvent::DONE);
}

// --- Pending purchases -------------------------------------------------------------------------

const std::string& ProductIdOf(const Receipt& receipt) { return receipt->GetProduct().id; }

bool IAPWrapper::IsPending(const std::string& productId) const {
    return std::ranges::find(pendingPurchases, productId, ProductIdOf) != pendingPurchases.end();
}

void IAPWrapper::KeepPending(const Receipt& receipt) {
    const auto earlier = std::ranges::find(pendingPurchases, ProductIdOf(receipt), ProductIdOf);
    // A newer receipt takes the earlier one's place: with A and B pending, another B leaves the
    // order A, B.
    if (earlier == pendingPurchases.end()) pendingPurchases.push_back(receipt);
    else *earlier = receipt;
    IAPManager::OnProcessPendingPurchase.Raise();
    receipt->SendPending();
}

bool IAPWrapper::RetryPending(OptionalPosition screenPosition, std::function<void()> onSucceed) {
    if (pendingPurchases.empty() || !CanSell()) return false;
    const Receipt receipt = pendingPurchases.front();
    // Taken out before the server answers, so a further retry turns to the next one. True means
    // that a receipt was taken up, not that the server accepted it.
    pendingPurchases.erase(pendingPurchases.begin());
    Process(receipt, {nullptr, screenPosition, std::move(onSucceed)}, PurchaseCaller::RETRY);
    return true;
}

// --- The server --------------------------------------------------------------------------------

void IAPWrapper::Process(const Receipt& receipt, const PurchasingData& data, PurchaseCaller caller) {
    const Master::Jewel* jewel = MasterDataManager::Jewel.FindByProductId(ProductIdOf(receipt));
    const auto sender = jewel ? processPurchase(*jewel, data.limitedShopData, data.screenPosition, caller) : nullptr;
    if (!sender) return Log::Warning("Nothing is known of ", ProductIdOf(receipt), "; it stays unconfirmed");
    // The receipt and the callback are copied into the lambda because data may be gone when the
    // answer comes.
    const auto onAccepted = [this, receipt, onSucceeded = data.onSucceeded] {
        OnPurchaseApiSucceeded(*receipt);
        if (onSucceeded) onSucceeded();
    };
    receipt->SendReceipt(*sender, onAccepted,
                         [this, receipt](int code) { return OnPurchaseApiFailed(*receipt, code); });
}

void IAPWrapper::OnPurchaseApiSucceeded(const ReceiptWrapper& receipt) {
    const StoreProduct& product = receipt.GetProduct();
    Confirm(product);
    AttributionManager::SendPurchaseEvent(product.id, product.transactionId, Format("{0:F2}", product.price),
                                          product.currency);
    receipt.SendTracking();
}

bool IAPWrapper::OnPurchaseApiFailed(const ReceiptWrapper& receipt, int errorCode) {
    // Other errors leave the purchase unconfirmed, so the store can deliver it again. A conflict
    // confirms it as a success does, but without calling onSucceeded.
    if (errorCode != ApiHandler::STATUS_CONFLICT) return false;
    Confirm(receipt.GetProduct());
    IAPManager::OnApiConflicted.Raise();
    return true;
}

// A store that is starting anew is told when it delivers the purchase again.
void IAPWrapper::Confirm(const StoreProduct& product) {
    // Compares transactions, not products, so another purchase of the same product stays pending.
    std::erase_if(pendingPurchases,
                  [&](const Receipt& one) { return one->GetProduct().transactionId == product.transactionId; });
    if (isInitialized) AppStore::Get().Confirm(product);
    else bookedTransactions.insert(product.transactionId);
}

}  // namespace

IIAPWrapper& IAPManager::Initiator() { return TheWrapper(); }
bool IAPManager::IsInitialized() { return TheWrapper().isInitialized; }
bool IAPManager::ExistsPendingPurchases() { return !TheWrapper().pendingPurchases.empty(); }

std::optional<StoreInitFailure> IAPManager::InitializationFailureReason() {
    return TheWrapper().initializationFailureReason;
}

bool IAPManager::RetryPending(OptionalPosition screenPosition, std::function<void()> onSucceed) {
    return TheWrapper().RetryPending(screenPosition, std::move(onSucceed));
}

}  // namespace Olvo
