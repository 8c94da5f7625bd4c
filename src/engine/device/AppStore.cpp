/*
 * A shop that charges nothing and keeps unconfirmed purchases in the preferences, so they outlast
 * the process. `Purchase` and `Init` only start routines, and the answers come as events after a
 * wait. A purchase is stored, then announced, and `Confirm` strikes it off. Whatever is still
 * stored is announced again after the next `Init`.
 */
#include "engine/device/AppStore.h"

#include <algorithm>
#include <sstream>

#include "base/CryptoUtil.h"
#include "base/HashUtil.h"
#include "base/Preferences.h"
#include "base/Routine.h"
#include "engine/device/PhoneCalls.h"

namespace Olvo {

namespace {

constexpr const char* OPEN_PURCHASES = "teststore";  // "product transaction" of each unconfirmed one

class TestStore : public AppStore {
public:
    void Init(const std::vector<std::string>& productIds) override {
        PhoneCalls::Note(TextOf("store init ", productIds.size()));
        products.clear();
        for (const std::string& id : productIds) products.push_back({id, "¥0", 0, "JPY", "", ""});
        // Also ends purchases still waiting for their answer; they were not stored yet, so nothing
        // of them remains.
        answers.StopAll();
        answers.Start(AnswerInit());
    }

    // The pointer leads into `products`, so it must not be kept beyond the next `Init`.
    const StoreProduct* Find(const std::string& productId) const override {
        if (!isInitialized) return nullptr;
        const auto found = std::find_if(products.begin(), products.end(),
                                        [&](const auto& product) { return product.id == productId; });
        return found == products.end() ? nullptr : &*found;
    }

    void Purchase(const std::string& productId) override {
        PhoneCalls::Note("store purchase " + productId);
        answers.Start(AnswerPurchase(productId));
    }

    void Confirm(const StoreProduct& purchase) override {
        PhoneCalls::Note("store confirm " + purchase.id);
        std::vector<StoreProduct> open = Open();
        // Matched by transaction, not by product, so of two purchases of the same product only one
        // goes. An unknown transaction changes nothing.
        std::erase_if(open, [&](const auto& one) { return one.transactionId == purchase.transactionId; });
        Keep(open);
    }

private:
    Routine AnswerInit() {
        isInitialized = false;
        // Lets `Init` return before its answer is raised.
        co_await NextFrame();
        // Set before the events, so their handlers can already call `Find`.
        isInitialized = true;
        OnInitialized.Raise();
        // `Open` gives a separate list, so a handler may confirm a purchase while the loop runs.
        for (const StoreProduct& purchase : Open()) OnPurchased.Raise(purchase);
    }

    // The id is taken by value, because the routine goes on after the caller's string may be gone.
    Routine AnswerPurchase(std::string productId) {
        co_await Seconds(0.5);
        const StoreProduct* product = Find(productId);
        if (!product) {
            OnPurchaseFailed.Raise(StoreProduct{productId}, StorePurchaseFailure::PRODUCT_UNAVAILABLE);
            co_return;
        }
        StoreProduct purchase = *product;
        purchase.transactionId = HashUtil::CreateSHA256(CryptoUtil::RandomBytes(16)).substr(0, 24);
        std::vector<StoreProduct> open = Open();
        open.push_back(purchase);
        // Stored before it is announced: a handler that confirms at once finds it in the list, and
        // a crash in between only means it is delivered again.
        Keep(open);
        OnPurchased.Raise(purchase);
    }

    std::vector<StoreProduct> Open() const {
        std::vector<StoreProduct> open;
        std::istringstream in(Preferences::Get(OPEN_PURCHASES));
        // Reads pairs split at white space: "coins 1f2e" and "gems 77ab" on two lines give two
        // purchases. An id without a transaction at the end is ignored.
        for (std::string id, transaction; in >> id >> transaction;) {
            const StoreProduct* product = Find(id);
            // A product no longer on offer, or asked for before initialisation, still comes back
            // with its id, so it can be confirmed.
            StoreProduct purchase = product ? *product : StoreProduct{id};
            purchase.transactionId = transaction;
            open.push_back(purchase);
        }
        return open;
    }

    // Replaces the whole stored list. Ids and transactions must hold no white space, or `Open`
    // would split them wrongly.
    static void Keep(const std::vector<StoreProduct>& open) {
        std::string text;
        for (const StoreProduct& purchase : open) text += purchase.id + " " + purchase.transactionId + "\n";
        Preferences::Set(OPEN_PURCHASES, text);
        Preferences::Save();
    }

    std::vector<StoreProduct> products;
    bool isInitialized = false;
    RoutineOwner answers;
};

}  // namespace

std::unique_ptr<AppStore> AppStore::MakeStandIn() { return std::make_unique<TestStore>(); }

}  // namespace Olvo
