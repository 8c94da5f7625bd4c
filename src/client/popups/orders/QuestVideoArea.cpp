#include "client/popups/orders/QuestVideoArea.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/orders/QuestCommon.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/LayoutElement.h"
#include "rules/orders/AllQuestService.h"
#include "rules/orders/VideoQuestService.h"

namespace Olvo {

COMPONENT(QuestVideoArea, Component);

void QuestVideoArea::Awake() {
    size = Get<LayoutElement>()->GetPreferredSize();
    service = AllQuestService::GetVideoQuestService();
    playVideoButton->OnClick([this] { PlayVideo(); });
    subscriptions += AllQuestService::OnVideoUnlocked.Subscribe([this] { UpdateData(); });
    subscriptions += AdUtil::OnAvailabilityChanged.Subscribe([this](bool isAvailable) {
        if (GetNode().IsActiveSelf() != isAvailable) UpdateData();
    });
    UpdateData();
}

void QuestVideoArea::UpdateData() {
    GetNode().SetActive(service->IsAvailable());
    if (!service->IsAvailable()) return;
    activeArea->SetData(*service);
    watchedArea->SetActive(false);
    SlideIn();
}

// The list makes room, then the row comes in from the side.
void QuestVideoArea::SlideIn() {
    const auto setHeight = [this](float height) { Get<LayoutElement>()->SetPreferredHeight(height); };
    Tweens::Kill(this);
    setHeight(0);
    card->SetOffset({size.x + 40, 0});
    Tweens::Sequence(this)
        ->Append(Tweens::Value(this, 0, size.y, 0.2f, setHeight))
        ->Append(Tweens::OffsetX(card, 0, 0.5f));
}

void QuestVideoArea::PlayVideo() {
    UiHooks::ShowUiRewardVideoPopup(VideoQuestService::AdType, [self = Ref<QuestVideoArea>(this)](int64_t watchTime) {
        if (self) self->Receive(watchTime);
    });
}

void QuestVideoArea::Receive(int64_t watchTime) {
    activeArea->GetNode().SetActive(false);
    service->ReceiveReward(watchTime, MoveIconLayer::PositionOf(playVideoButton->GetNode()), [thanks = watchedArea] {
        if (thanks) thanks->SetActive(true);
    });
}

}  // namespace Olvo
