#pragma once

#include <string>
#include <vector>

#include "base/Routine.h"
#include "engine/device/AppStore.h"

namespace Olvo {

// The store of a desktop. It takes no money, and remembers unconfirmed purchases across a restart of the game.
class TestStore : public AppStore {
public:
    static constexpr float ANSWER_SECONDS = 0.5f, LATE_SECONDS = 10;

    enum class Answer {
        ACCEPT,
        REFUSE,
        CANCEL,
        LATE,  // it is deferred, and delivered after LATE_SECONDS
    };
    static inline Answer nextAnswer = Answer::ACCEPT;  // counts for one purchase
    static inline bool isReachable = true;             // at the next initialisation

    static inline Hook<int(const std::string& productId)> PriceInYen{"TestStore::PriceInYen"};

    void Init(const std::vector<std::string>& productIds) override;
    const StoreProduct* Find(const std::string& productId) const override;
    void Purchase(const std::string& productId) override;
    void Confirm(const StoreProduct& purchase) override;
    bool TakesMoney() const override { return false; }

private:
    Routine AnswerInit();
    Routine AnswerPurchase(StoreProduct purchase, Answer answer);
    StoreProduct Described(const std::string& productId) const;
    std::vector<StoreProduct> Unconfirmed() const;

    std::vector<StoreProduct> products;
    bool isInitialized = false;
    RoutineOwner initialising, purchases;  // a purchase goes on through another initialisation
};

}  // namespace Olvo
