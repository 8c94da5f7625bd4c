/*
 * Wraps one present of whatever kind behind a common check and a common grant. Callers create it,
 * ask CanReceive, and then call Receive, which does not repeat the check. The grant goes to the
 * service that owns the kind, and the amount it reports decides whether the callback is told. The
 * contents of a box take a separate path through ReceiveBoxItem.
 */
#include "rules/player/PresentDataService.h"

#include "base/Log.h"
#include "rules/collections/CostumeListService.h"
#include "rules/collections/NicknameListService.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UiHandler.h"

namespace Olvo {

void PresentDataService::PresentDataReceiver::ReceivedPresentData(PresentType type, int targetId, int amount) {
    // Inserted at the front, so the latest present comes first.
    list.insert(list.begin(), {int(type), targetId, amount});
}

PresentDataService PresentDataService::Create(PresentType type, int targetId, int amount, ReceiveType receiveType,
                                              OnReceivedPresentData onReceived) {
    return {type, targetId, amount, receiveType, std::move(onReceived)};
}

PresentDataService PresentDataService::Create(const PresentData& data, ReceiveType receiveType,
                                              OnReceivedPresentData onReceived) {
    // The number is cast without a check; one that matches no kind ends in the default branches
    // below, which warn and grant nothing.
    return {PresentType(data.presentType), data.presentCode, data.presentAmount, receiveType, std::move(onReceived)};
}

bool PresentDataService::CanReceive() const {
    const bool fromShop = receiveType == ReceiveType::FROM_SHOP;
    switch (type) {
        case PresentType::ITEM:
            // NO_ITEM_LIMIT is tested first, so CanAddItem is not called and the player gets no
            // notice about a limit.
            return receiveType == ReceiveType::NO_ITEM_LIMIT || ItemListService::CanAddItem(targetId, amount, fromShop);
        // Decos and recipes can be refused only when they come from the shop.
        case PresentType::DECO: return !fromShop || DecoListService::CanAddDecoForShop(targetId, amount);
        case PresentType::RECIPE: return !fromShop || RecipeListService::CanAddRecipeForShop(targetId, amount);
        // These kinds are accepted whatever the amount; coins, jewels and experience are cut to
        // their caps when they are added.
        case PresentType::JEWEL_FREE:
        case PresentType::JEWEL_PAID:
        case PresentType::COIN:
        case PresentType::XP:
        case PresentType::PROFILE_ICON:
        case PresentType::NICKNAME:
        case PresentType::COSTUME:
        case PresentType::BOX: return true;
        default: WarnOfUnknownKind(); return false;
    }
}

void PresentDataService::Receive(int64_t receivedAt, OptionalPosition screenPosition) {
    const int received = ReceiveAmount(receivedAt, screenPosition);
    // Nothing is reported for 0, for example when coins were already at their cap.
    if (received > 0 && onReceived) onReceived(type, targetId, received);
}

// Returns the amount that Receive reports. Decos, recipes and collectables also get the callback
// itself, so their services can report through it as well.
int PresentDataService::ReceiveAmount(int64_t receivedAt, OptionalPosition position) {
    switch (type) {
        case PresentType::JEWEL_FREE: return CoreDataService::AddFreeJewel(amount, position);
        case PresentType::JEWEL_PAID: return CoreDataService::AddPaidJewel(amount, position);
        case PresentType::COIN: return CoreDataService::AddCoin(amount, position);
        case PresentType::XP: return CoreDataService::AddXp(amount, position);
        // The item cap is a matter for CanReceive, so it is not asked again here.
        case PresentType::ITEM: ItemListService::AddItemWithoutCheck(targetId, amount, position); return amount;
        case PresentType::DECO: return DecoListService::AddUnplacedDeco(targetId, amount, position, onReceived);
        case PresentType::RECIPE:
            return RecipeListService::AddRecipe(targetId, amount, position, receivedAt, onReceived);
        case PresentType::PROFILE_ICON:
            return ReceiveOrChangedToXPItem(ProfileIconListService::AddIcon(targetId, position, onReceived));
        case PresentType::NICKNAME:
            return ReceiveOrChangedToXPItem(NicknameListService::AddNickname(targetId, position, onReceived));
        case PresentType::COSTUME:
            return ReceiveOrChangedToXPItem(CostumeListService::AddCostume(targetId, position, onReceived));
        // Adds nothing to the player's counts; it just lets Receive report the box.
        case PresentType::BOX: return amount;
        default: WarnOfUnknownKind(); return 0;
    }
}

// A collectable counts as 1. When its service declines it, the flag records the change to
// experience and the 0 keeps Receive from reporting it as received.
int PresentDataService::ReceiveOrChangedToXPItem(bool received) {
    isChangedToXP = !received;
    return received ? 1 : 0;
}

void PresentDataService::ReceiveBoxItem(const List<Rec<RecipeCount>>& boxItems, int64_t receivedAt,
                                        std::function<void()> onExecuted) const {
    if (type != PresentType::BOX) {
        // For other kinds there is nothing to open, so the caller's next step runs at once.
        if (onExecuted) onExecuted();
    } else if (UiHandler::ReceiveBox) {
        UiHandler::ReceiveBox(targetId, boxItems, receivedAt, std::move(onExecuted));
    }
}

void PresentDataService::WarnOfUnknownKind() const {
    Log::Warning("A present of the kind ", int(type), " cannot be received");
}

}  // namespace Olvo
