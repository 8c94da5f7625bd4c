#include "client/popups/orders/QuestPopup.h"

#include "base/Clock.h"
#include "base/CommonUtil.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/orders/QuestArea.h"
#include "client/ui/UiTextCountTotal.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/KnownItems.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(QuestPopup, UiPopupBase);

POPUP_SAMPLE(QuestPopup) {
    const int64_t now = Clock::DeviceNow();
    const auto board = Rec<UserData::QuestList>::New(UserData::QuestList{2, 32});
    for (const UserData::QuestData& quest : {UserData::QuestData{1000, 0, 0, 0, 1, 1},
                                             {3005, 2, 1, KnownItems::MILK, 4, 6},
                                             {2001, 2, 2, 0, 0, 3, now - 100'000, now + 200'000},
                                             {2008, 2, 3, 0, 1, 5}})
        board->quests.push_back(Rec<UserData::QuestData>::New(quest));
    AllQuestService::SetEntity(board);
    Popups::Show<QuestPopup>();
}

void QuestPopup::Awake() {
    subscriptions += AllQuestService::OnRewardReceived.Subscribe(std::bind_front(&QuestPopup::OnPointReceived, this));
    UpdateBox();
}

void QuestPopup::Start() {
    std::vector<std::function<void()>> steps;
    for (const auto& quest : AllQuestService::GetSortedQuests())
        steps.push_back([this, quest, now = Clock::DeviceNow()] {
            if (auto* row = CopyAs<QuestArea>(questAreaPrefab, scrollContent)) row->Init(quest, now);
        });
    StartRoutine(CommonUtil::DoHeavyActions(std::move(steps),
                                            [] { TutorialService::SetProceedFlag(TutorialStep::REOPEN_QUESTS); }));
}

void QuestPopup::OnDestroy() {
    UiPopupBase::OnDestroy();
    boxIsComing.reset();
    TutorialService::SetProceedFlag(TutorialStep::CLOSE_QUESTS);
}

void QuestPopup::UpdateBox() {
    const int boxId = AllQuestService::GetQuestBoxId();
    if (!MasterDataManager::Box.FindById(boxId)) return;
    questBoxNameText->SetText(MasterDataManager::Localize.GetBoxName(boxId));
    questBoxImage->SetSprite(SpriteManager::GetCloseUp(SpriteManager::GetBoxSprite(boxId)));
    questPointTextTotal->SetCountTotal(AllQuestService::GetQuestPoint(), AllQuestService::GetBoxQuestPoint());
}

void QuestPopup::OnPointReceived(const Master::Quest& master, int currentPoint, OptionalPosition position,
                                 const Box& box) {
    if (!box.IsNull()) boxIsComing.emplace();
    MoveIcon::MoveIconParam icon;
    icon.image = moveIconTarget->GetSprite();
    icon.count = master.rewardPoint;
    if (position) icon.initialPosition = Vec2{position->x, position->y};
    icon.target = &moveIconTarget->GetNode();
    icon.imageScale = MOVE_ICON_SCALE;
    icon.onComplete = [self = Ref<QuestPopup>(this), currentPoint, box] {
        if (self) self->UpdatePoint(currentPoint, box);
    };
    MoveIconLayer::EnqueueMoveIcon(std::move(icon));
}

void QuestPopup::UpdatePoint(int currentPoint, const Box& receivedBox) {
    if (IsDestroying()) return;
    questPointTextTotal->SetCount(currentPoint);
    if (!receivedBox.IsNull()) StartRoutine(ShowPresentBoxAndUpdate(receivedBox));
}

Routine QuestPopup::ShowPresentBoxAndUpdate(Box receivedBox) {
    co_await Seconds(0.2);
    MainPopupManager::ShowPresentBoxPopup(*receivedBox);
    boxIsComing.reset();
    co_await Seconds(0.2);  // until the opening covers the board
    UpdateBox();
}

}  // namespace Olvo
