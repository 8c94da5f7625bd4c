#include "client/popups/level/LevelUpPopup.h"

#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/level/LevelupPages.h"
#include "client/sound/SeType.h"
#include "client/talk/WaitForCharaTalk.h"
#include "client/ui/UiPager.h"
#include "client/ui/UiScaleTween.h"
#include "client/ui/UiTextNumber.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ReviewService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(LevelUpPopup, UiPopupBase);

static constexpr float WAIT_SECONDS = 4.5f;

template <class Row>
static Master::Rows<Row> UnlockedAt(int level, const Master::Rows<Row>& all) {
    Master::Rows<Row> unlocked;
    for (const Row* row : all)
        if (row->unlockLv == level && !row->limited) unlocked.push_back(row);
    return unlocked;
}

// What the level brought flies after the talk. Of several level-ups in a row only the last one asks for a review.
static Routine FollowUpLevel(int talkGroupId, [[maybe_unused]] MoveIconLayer::IconHold iconHold) {
    if (talkGroupId != 0) co_await PlayStory(talkGroupId);
    if (!CoreDataService::CanLevelUp()) ReviewService::ReviewStart();
}

void LevelUpPopup::Open() {
    UiPopupBase::Open();
    MoveIconLayer::HoldUntilClosed(this);
    starText->SetNumber(CoreDataService::GetLevel() + 1);
    PlaySe(SeType::LEVEL_UP);
    StartRoutine(PlayAnimation());
}

Routine LevelUpPopup::PlayAnimation() {
    characterAnimRoot->Play("levelup_01", 1);
    levelupAnimRoot->Play("levelup_02", 1);
    co_await Seconds(WAIT_SECONDS);
    EndAnimation();
}

void LevelUpPopup::EndAnimation() {
    characterAnimRoot->GetNode().SetActive(false);
    levelupAnimRoot->Play("levelup_idle", 0);
    Tweens::Position(&levelupAnimRoot->GetNode(), starPlace->Position(), 0.3f);
    Tweens::Scale(&levelupAnimRoot->GetNode(), starPlace->Scale(), 0.3f);
    body->GetNode().SetActive(true);
    Get<UiPager>()->Init(InitPages(), [this] { OnClickOkButton(); });
    body->DoScaleTween();
}

int LevelUpPopup::InitPages() {
    const int level = CoreDataService::GetLevel() + 1;
    const auto recipes = UnlockedAt(level, MasterDataManager::Recipe.GetValues());
    const auto decos = UnlockedAt(level, MasterDataManager::Deco.GetValues());
    levelupContent->Init();
    recipeContent->Init(level, recipes);
    detailContent->Init(level, decos);
    recipeContent->GetNode().SetActive(!recipes.empty());
    detailContent->GetNode().SetActive(!decos.empty());
    return 1 + !recipes.empty() + !decos.empty();
}

bool LevelUpPopup::OnBackKeyDown() {
    Get<UiPager>()->GoOn();
    return true;
}

void LevelUpPopup::OnClickOkButton() {
    if (std::exchange(isTaken, true)) return;
    if (!CoreDataService::CanLevelUp()) return Close();  // the numbers were fetched anew meanwhile
    const ScreenPosition at = MoveIconLayer::PositionOf(GetNode());
    CoreDataService::LevelUp(at, [self = Ref<LevelUpPopup>(this)] {
        if (self) self->PopupClose();
    });
    levelupContent->MoveIcons(at);
}

void LevelUpPopup::PopupClose() {
    TutorialService::SetProceedFlag(TutorialStep::LEVEL_UP);
    const Master::Level* level = MasterDataManager::Level.FindById(CoreDataService::GetLevel());
    if (level && level->review) ReviewService::EnableReview();
    MoveIconLayer::IconHold iconHold = MoveIconLayer::Hold();  // the popup's own ends as it closes
    Close();
    Routines::Persistent().Start(FollowUpLevel(level ? level->talkGroupId : 0, std::move(iconHold)));
}

}  // namespace Olvo
