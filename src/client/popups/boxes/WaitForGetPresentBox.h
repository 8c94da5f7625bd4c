#pragma once

#include <memory>

#include "base/Types.h"
#include "rules/player/UiHandler.h"

namespace Olvo {

// Plays the opening of a box, whose last tap grants the contents. Outside the main scene it is over at once.
//
//     const WaitForGetPresentBox opening(boxId, recipes, receivedAt);
//     co_await WaitFor(&opening);
class WaitForGetPresentBox {
public:
    WaitForGetPresentBox(int boxId, const List<Rec<RecipeCount>>& contents, int64_t receivedAt) {
        if (!UiHandler::ReceiveBox) *isCompleted = true;
        else UiHandler::ReceiveBox(boxId, contents, receivedAt, [done = isCompleted] { *done = true; });
    }
    bool KeepWaiting() const { return !*isCompleted; }

private:
    std::shared_ptr<bool> isCompleted = std::make_shared<bool>(false);  // the opening may outlive who waits
};

}  // namespace Olvo
