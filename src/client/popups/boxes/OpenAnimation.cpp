/*
 * Leads an opening from the dark fade to the arrival of its contents. An Init method copies the
 * box and stores the arrival as StartArrivalAction; it must run before Start, which does nothing
 * without that action. Run then lowers the music, fades in the background and plays the clips in
 * the order of AnimationName. The end of a clip moves on to the next, except in START_IDLE, where
 * a tap does. Once AFTER begins, the arrival is created and takes over the taps.
 */
#include "client/popups/boxes/OpenAnimation.h"

#include "client/assets/AssetBundleManager.h"
#include "client/popups/boxes/CostumeArrivalAnimation.h"
#include "client/popups/boxes/OpenCanvasArea.h"
#include "client/popups/boxes/RecipeArrivalAnimation.h"
#include "client/sound/SoundManager.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(OpenAnimation, Component);

static constexpr float OPEN_TREASURE_BOX_SE_WAIT_TIME = 0.8f, OPEN_LOOT_BOX_SE_WAIT_TIME = 1.8f;
static constexpr float OPEN_FADE_TIME = 0.2f, ARRIVAL_WAIT_TIME = 0.2f;
static constexpr const char* OPEN_CLIP_ENDINGS[] = {"start", "start_idle", "open", "after"};

void OpenAnimation::InitRecipe(const std::string& openPrefabName, const std::vector<RecipeCount>& recipes,
                               std::function<void()> receiveAction, Kind newKind) {
    // Nothing is prepared in this case, so Start finds no action and the music is left alone.
    if (recipes.empty()) return receiveAction();
    // Set before InitCommon, which picks the stage by it.
    kind = newKind;
    InitCommon(openPrefabName, "background_01_red");
    PrepareArrival<RecipeArrivalAnimation>("RecipeArrivalAnimation", recipes, std::move(receiveAction));
}

void OpenAnimation::InitCostume(const std::string& openPrefabName, int costumeId, std::function<void()> receiveAction) {
    InitCommon(openPrefabName, "background_02_blue");
    PrepareArrival<CostumeArrivalAnimation>("CostumeArrivalAnimation", costumeId, std::move(receiveAction));
}

void OpenAnimation::SetTitle(const std::string& title) { openCanvasArea->SetTitle(title); }

void OpenAnimation::InitCommon(const std::string& openPrefabName, const char* backgroundName) {
    backgroundImage->SetSprite(Sprites::Find(backgroundName));
    backgroundImage->color.a = 0;
    root = CopyAs<AnimationRoot>(AssetBundleManager::GetInternalPrefab(openPrefabName),
                                 kind == Kind::BOX ? boxStage : lootBoxStage);
    // Without a box the opening still works: Run skips the clips and goes from the fade to the
    // arrival.
    if (!root) return;
    root->Stop();
    root->GetNode().SetActive(false);
    subscriptions += root->OnPlayEnd.Subscribe([this] { PlayEnded(); });
    tap = Get<NonDraggingClickHandler>()->OnClick.Subscribe([this] { Click(); });
}

template <class Arrival, class Contents>
void OpenAnimation::PrepareArrival(const char* templateName, Contents contents, std::function<void()> receiveAction) {
    StartArrivalAction = [=, this] {
        const Ref<Arrival> arrival = CopyAs<Arrival>(AssetBundleManager::GetInternalPrefab(templateName), arrivalStage);
        // If the arrival cannot be made, the contents are received at once instead of waiting for
        // a tap that nothing would handle.
        if (!arrival) return receiveAction();
        arrival->Init(*openCanvasArea, contents, receiveAction);
        // Replaces the box's subscription in tap, so later taps reach the arrival.
        tap = Get<NonDraggingClickHandler>()->OnClick.Subscribe([arrival] {
            if (arrival) arrival->Click();
        });
    };
}

void OpenAnimation::Start() {
    if (StartArrivalAction) StartRoutine(Run());
}

void OpenAnimation::OnDestroy() {
    // The music comes back only if Run had lowered it.
    if (SoundManager* sound = isMusicLow ? SoundManager::Instance() : nullptr) sound->FadeInBgm();
}

Routine OpenAnimation::Run() {
    if (SoundManager* sound = SoundManager::Instance()) sound->FadeOutBgm();
    isMusicLow = true;
    const TweenRef fade = Tweens::Fade(backgroundImage, 1, OPEN_FADE_TIME);
    co_await WaitFor(fade);
    if (root) {
        root->GetNode().SetActive(true);
        // The loop below ends as soon as AFTER begins, not when its clip is over, so the arrival
        // can start while the box is still playing its last clip.
        PlayCurrent();
        while (!IsLast()) co_await NextFrame();
    }
    co_await Seconds(ARRIVAL_WAIT_TIME);
    StartArrivalAction();
}

void OpenAnimation::PlayCurrent() {
    openCanvasArea->ShowOpenHint(IsWaitingClick());
    if (current == AnimationName::OPEN) {
        // The sound is timed from the start of the clip: 0.8 seconds for a box, 1.8 for a loot
        // box.
        Tweens::Sequence(this)
            ->AppendInterval(kind == Kind::BOX ? OPEN_TREASURE_BOX_SE_WAIT_TIME : OPEN_LOOT_BOX_SE_WAIT_TIME)
            ->AppendCall([] { PlaySe(SeType::OPEN_BOX); });
    }
    const int clip = root->FindClipEnding(OPEN_CLIP_ENDINGS[int(current)]);
    // A missing clip counts as ended at once, so its step is passed over; a missing idle clip
    // still waits for the tap.
    if (clip == AnimationRoot::NONE) PlayEnded();
    else root->Play(clip, IsWaitingClick() ? 0 : 1);
}

void OpenAnimation::PlayNext() {
    // Needs no check of the range, since PlayEnded and Click do not come here once AFTER is
    // reached.
    current = AnimationName(int(current) + 1);
    PlayCurrent();
}

void OpenAnimation::PlayEnded() {
    if (IsLast()) root->GetNode().Destroy();
    else if (!IsWaitingClick()) PlayNext();
}

void OpenAnimation::Click() {
    if (!IsWaitingClick()) return;
    PlaySe(SeType::COMMON_OK);
    PlayNext();
}

}  // namespace Olvo
