#pragma once

#include <functional>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/orders/AllQuestService.h"

namespace Olvo {

// The opening of a recipe box. It can't be left before the tap that receives what was in it.
class OpenBoxPopup : public UiPopupBase {
public:
    void Init(const AllQuestService::RecievedQuestBox& receivedBox);  // granted already, and only shown
    void Init(int boxId, const List<Rec<RecipeCount>>& recipes, int64_t receivedAt, std::function<void()> onClosed);

private:
    void InitCommon(int boxId, const std::vector<RecipeCount>& recipes, std::function<void()> receiveAction);
};

}  // namespace Olvo
