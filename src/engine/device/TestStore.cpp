/*
 * Plays the part of a shop with routines that answer after a wait, as a real one would. Init fills
 * the product list, and purchases count as sold once its answer has come. A purchase is written to
 * the preferences before OnPurchased is raised and stays there until Confirm removes it. Each
 * successful initialisation raises the remaining ones again, so handlers must expect the same
 * transaction more than once.
 */
#include "engine/device/TestStore.h"

#include <algorithm>
#include <sstream>

#include "base/CryptoUtil.h"
#include "base/Format.h"
#include "base/HashUtil.h"
#include "base/Preferences.h"
#include "engine/device/PhoneCalls.h"

namespace Olvo {

static constexpr const char* OPEN_PURCHASES = "teststore";  // "product transaction" of each unconfirmed one

// Rewrites the whole list, one line for each purchase. Ids must contain no whitespace, because
// Unconfirmed splits the text at it.
static void KeepUnconfirmed(const std::vector<StoreProduct>& open) {
    std::string text;
    for (const StoreProduct& purchase : open) text += purchase.id + " " + purchase.transactionId + "\n";
    Preferences::Set(OPEN_PURCHASES, text);
    Preferences::Save();
}

std::unique_ptr<AppStore> AppStore::MakeStandIn() { return std::make_unique<TestStore>(); }

void TestStore::Init(const std::vector<std::string>& productIds) {
    PhoneCalls::Note(TextOf("store init ", productIds.size()));
    isInitialized = false;
    products.clear();
    for (const std::string& id : productIds) {
        const int yen = PriceInYen ? PriceInYen(id) : 0;
        products.push_back({id, Format("¥{0:#,0}", yen), double(yen), "JPY", "", ""});
    }
    // Drops an answer still pending from an earlier Init, which would otherwise raise its events
    // too. Purchases have their own owner and go on.
    initialising.StopAll();
    initialising.Start(AnswerInit());
}

Routine TestStore::AnswerInit() {
    co_await NextFrame();
    if (!isReachable) {
        OnInitFailed.Raise(StoreInitFailure::PURCHASING_UNAVAILABLE);
        co_return;
    }
    isInitialized = true;
    OnInitialized.Raise();
    // Walks a fresh copy, so a handler may call Confirm during the loop.
    for (const StoreProduct& purchase : Unconfirmed()) OnPurchased.Raise(purchase);
}

const StoreProduct* TestStore::Find(const std::string& productId) const {
    const auto found = std::ranges::find(products, productId, &StoreProduct::id);
    return isInitialized && found != products.end() ? &*found : nullptr;
}

StoreProduct TestStore::Described(const std::string& productId) const {
    const StoreProduct* product = Find(productId);
    return product ? *product : StoreProduct{productId};
}

void TestStore::Purchase(const std::string& productId) {
    PhoneCalls::Note("store purchase " + productId);
    // The exchange puts ACCEPT back, so a prepared answer serves a single purchase.
    purchases.Start(AnswerPurchase(Described(productId), std::exchange(nextAnswer, Answer::ACCEPT)));
}

Routine TestStore::AnswerPurchase(StoreProduct purchase, Answer answer) {
    // Looked up before the wait: an Init in the meantime doesn't turn this purchase into a
    // failure.
    const bool isSold = Find(purchase.id);
    co_await Seconds(ANSWER_SECONDS);
    if (!isSold || answer == Answer::REFUSE || answer == Answer::CANCEL) {
        OnPurchaseFailed.Raise(purchase, !isSold                    ? StorePurchaseFailure::PRODUCT_UNAVAILABLE
                                         : answer == Answer::REFUSE ? StorePurchaseFailure::PAYMENT_DECLINED
                                                                    : StorePurchaseFailure::USER_CANCELLED);
        co_return;
    }
    if (answer == Answer::LATE) {
        OnDeferred.Raise(purchase);
        co_await Seconds(LATE_SECONDS);
    }
    purchase.transactionId = HashUtil::CreateSHA256(CryptoUtil::RandomBytes(16)).substr(0, 24);
    // Read again after the waits, since other purchases may have been saved or confirmed
    // meanwhile.
    std::vector<StoreProduct> open = Unconfirmed();
    open.push_back(purchase);
    KeepUnconfirmed(open);
    // Without a finished initialisation the purchase just stays saved, and AnswerInit delivers it.
    if (isInitialized) OnPurchased.Raise(purchase);
}

void TestStore::Confirm(const StoreProduct& purchase) {
    PhoneCalls::Note("store confirm " + purchase.id);
    std::vector<StoreProduct> open = Unconfirmed();
    // Compares transactions, not products, so a second open purchase of the same product stays.
    std::erase_if(open, [&](const auto& one) { return one.transactionId == purchase.transactionId; });
    KeepUnconfirmed(open);
}

std::vector<StoreProduct> TestStore::Unconfirmed() const {
    std::vector<StoreProduct> open;
    std::istringstream in(Preferences::Get(OPEN_PURCHASES));
    for (std::string id, transaction; in >> id >> transaction;) {
        open.push_back(Described(id));
        open.back().transactionId = transaction;
    }
    return open;
}

}  // namespace Olvo
