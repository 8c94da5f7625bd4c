#pragma once
// The one way to grant anything that the server or a table can give:
//
//     auto present = PresentDataService::Create(*reward, PresentDataService::ReceiveType::NORMAL);
//     if (!present.CanReceive()) return;  // the player has been told why
//     present.Receive(now, position);
//     api.updatedStatusRaw = UpdatedStatus::Create(present);

#include <cstdint>
#include <functional>
#include <utility>
#include <vector>

#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class PresentDataService {
public:
    enum class ReceiveType {
        NORMAL = 0,
        FROM_SHOP = 1,      // the caps and the wording of a purchase
        NO_ITEM_LIMIT = 2,  // items come in however many are held
    };

    // Gathers what was really received, for a popup that lists it. It must outlive the grants.
    class PresentDataReceiver {
    public:
        std::vector<PresentData> list;  // the newest first

        void ReceivedPresentData(PresentType type, int targetId, int amount);
        OnReceivedPresentData Callback() { return std::bind_front(&PresentDataReceiver::ReceivedPresentData, this); }
    };

    static PresentDataService Create(PresentType type, int targetId, int amount, ReceiveType receiveType,
                                     OnReceivedPresentData onReceived = nullptr);
    static PresentDataService Create(const PresentData& data, ReceiveType receiveType,
                                     OnReceivedPresentData onReceived = nullptr);

    PresentType GetType() const { return type; }
    int GetTargetId() const { return targetId; }
    int GetAmount() const { return amount; }
    bool IsChangedToXP() const { return isChangedToXP; }  // after Receive: a collectable that was owned already

    // A cap that refuses tells the player. Loot boxes and unknown kinds are never received.
    bool CanReceive() const;

    // Experience comes unboosted. A box grants nothing here: its contents come with its opening.
    void Receive(int64_t receivedAt, OptionalPosition screenPosition = {});

    // Plays the opening of a box. Any other kind goes on at once.
    void ReceiveBoxItem(const List<Rec<RecipeCount>>& boxItems, int64_t receivedAt,
                        std::function<void()> onExecuted) const;

private:
    PresentDataService(PresentType type, int targetId, int amount, ReceiveType receiveType,
                       OnReceivedPresentData onReceived)
        : type(type), targetId(targetId), amount(amount), receiveType(receiveType), onReceived(std::move(onReceived)) {}

    int ReceiveAmount(int64_t receivedAt, OptionalPosition position);
    int ReceiveOrChangedToXPItem(bool received);
    void WarnOfUnknownKind() const;

    PresentType type;
    int targetId;
    int amount;
    ReceiveType receiveType;
    OnReceivedPresentData onReceived;
    bool isChangedToXP = false;
};

}  // namespace Olvo
