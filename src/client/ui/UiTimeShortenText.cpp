#include "client/ui/UiTimeShortenText.h"

#include "base/DateTimeUtil.h"
#include "client/ui/UiItemCount.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(UiTimeShortenText, Component);

void UiTimeShortenText::SetEndTime(int64_t time) {
    endTime = time;
    ended = false;
    Refresh();
}

void UiTimeShortenText::Refresh() {
    if (!itemCount) itemCount = Get<UiItemCount>();
    if (!itemCount) return;
    if (TutorialService::IsProcessing()) return itemCount->SetCount(1);
    if (endTime <= 0 || ended) return;
    const int64_t remaining = endTime - DateTimeUtil::DeviceUnixTime();
    ended = remaining <= 0;
    itemCount->SetCount(ended ? 0 : MasterDataManager::Setting.GetTimeShortenJewel(remaining));
}

}  // namespace Olvo
