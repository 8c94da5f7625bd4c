#include "client/ui/CoreNumTexts.h"

#include "client/ui/StatusNumText.h"
#include "client/ui/UiHooks.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(CoinNumText, Component);
COMPONENT(JewelNumText, Component);

static void Follow(StatusNumText* text, Event<int>& onDiff, int (*get)(), const char* maxKey,
                   Subscriptions& subscriptions) {
    if (!text) return;
    text->Init(get, maxKey);
    subscriptions += CoreDataService::OnCoreAndItemsRefreshed.Subscribe([text] { text->Refresh(); });
    subscriptions += onDiff.Subscribe([text](int diff) { text->SetDiff(diff); });
}

void CoinNumText::Awake() {
    Follow(Get<StatusNumText>(), UiHooks::OnCoinDiffUiChanged, CoreDataService::GetCoin, "coin_upper_limit",
           subscriptions);
}

void JewelNumText::Awake() {
    Follow(Get<StatusNumText>(), UiHooks::OnJewelDiffUiChanged, CoreDataService::GetJewel, "jewel_upper_limit",
           subscriptions);
}

}  // namespace Olvo
