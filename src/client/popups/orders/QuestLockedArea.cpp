/*
 * Shows the wait for the next quest. Init only stores the quest and the callback; UpdateData sets
 * up the gauge and the shorten button, and must run again for each new lock. The wait ends by
 * jewels or by time, and either way the callback tells the row.
 */
#include "client/popups/orders/QuestLockedArea.h"

#include "client/popups/kit/UiTimeShortenButton.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/scene/ComponentClass.h"
#include "rules/orders/QuestService.h"

namespace Olvo {

COMPONENT(QuestLockedArea, Component);

void QuestLockedArea::Init(std::shared_ptr<QuestService> quest, std::function<void()> onChanged) {
    service = std::move(quest);
    onStatusChanged = std::move(onChanged);
}

void QuestLockedArea::UpdateData() {
    TimeShortenPopup::ShortenData shorten;
    shorten.startTime = service->GetLockStartTime();
    shorten.unlockTime = service->GetLockEndTime();
    shorten.confirmMessageKey = "quest_shorten_message";
    shorten.OnJewelShortenExecuted = [quest = service, changed = onStatusChanged] {
        // If shortening fails, the row is not told and keeps waiting.
        if (!quest->Shorten()) return false;
        changed();
        return true;
    };
    timeShortenButton->Init(shorten);
    timeGauge->Init(shorten.startTime, shorten.unlockTime, [this] {
        // Comes first because the callback may set up this gauge anew, and the call must not fall
        // on the new countdown.
        timeGauge->UpdateDisable();
        onStatusChanged();
    });
}

}  // namespace Olvo
