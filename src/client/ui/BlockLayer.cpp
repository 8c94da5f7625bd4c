/*
 * Shows and hides the covers of the current scene and runs the changes between scenes. The static
 * operations find the layer through Instance and mostly do nothing without one, but the loading
 * count and the scene flags are static and carry on from scene to scene. Loading and transparent
 * covers are nodes switched on and off, while the progress and farm covers are copied from
 * templates when first needed and destroyed when hidden. Routines that must survive a scene change
 * run on Routines::Persistent.
 */
#include "client/ui/BlockLayer.h"

#include "base/Log.h"
#include "base/Routine.h"
#include "client/shop/IAPManager.h"
#include "client/ui/Afterimage.h"
#include "client/ui/ChangeFarmBlocker.h"
#include "client/ui/GaugeProgressBlocker.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Hits.h"
#include "engine/draw/SortingGroup.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/NetworkManagerHandler.h"

namespace Olvo {

COMPONENT(BlockLayer, Component);

void BlockLayer::Awake() {
    // PROCESSING takes one hold on the loading layer and DONE lets it go. Any other event lets go
    // in the next Update instead of within the callback.
    subscriptions += IAPManager::OnPurchaseProcessing.Subscribe([this](IAPManager::PurchaseEvent event) {
        if (event == IAPManager::PurchaseEvent::PROCESSING) ActiveBlocker();
        else if (event == IAPManager::PurchaseEvent::DONE) HideLoading(false);
        else hideLaterFlag = true;
    });
    // Forced: a failed purchase clears the holds of everyone else as well.
    subscriptions += IAPManager::OnPurchaseFailed.Subscribe([](const auto&, auto) { HideLoading(true); });
}

void BlockLayer::Start() {
    // A progress blocker that someone has already asked for is kept as it is.
    if (!startsCovered || gaugeProgressBlocker) return;
    gaugeProgressBlocker = CopyAs<GaugeProgressBlocker>(gaugeProgressBlockerTemplate, &GetNode());
    if (!gaugeProgressBlocker) return;
    gaugeProgressBlocker->SetTextFromKey("loading_message");
    gaugeProgressBlocker->TakeOver();
}

// The picture is taken while the cover still exists, then the cover is destroyed at once, so only
// the picture is seen fading. Without a sorting group, a drawable or a camera the cover just
// vanishes.
static void FadeAway(Node& cover) {
    const SortingGroup* whole = cover.Get<SortingGroup>();
    const Drawable* shown = cover.GetBelow<Drawable>();
    Camera* camera = shown ? Hits::CameraOf(*shown) : nullptr;
    if (whole && camera) Afterimage::Of(*whole, *camera, cover, BlockLayer::FADE_SECONDS);
    cover.Destroy();
}

// --- The loading layer ---------------------------------------------------------------------

// The count outlives the layers: who holds it while the scene changes lets go in the next one.
void BlockLayer::ActiveBlocker() {
    // Counted even when there is no layer, so that the matching HideBlocker still balances.
    loadingBlockCount++;
    Log::Plain("ActiveLoadingBlocker count: ", loadingBlockCount);
    if (BlockLayer* layer = Instance()) layer->loading->SetActive(true);
}

void BlockLayer::HideBlocker() { HideLoading(false); }

void BlockLayer::HideLoading(bool force) {
    loadingBlockCount--;
    Log::Plain("HideLoadingBlocker force: ", force ? "True" : "False", " count: ", loadingBlockCount);
    // With two holds the first release leaves 1 and the layer stays; the second reaches 0 and
    // hides it. A forced call hides it at any count.
    if (!force && loadingBlockCount > 0) return;
    // Also mends a release without a hold, which would leave -1 and swallow the next
    // ActiveBlocker.
    loadingBlockCount = 0;
    if (BlockLayer* layer = Instance()) layer->loading->SetActive(false);
}

void BlockLayer::HideAllBlocker() {
    HideLoading(true);
    HideTransparentBlocker();
    HideProgressBlocker();
}

bool BlockLayer::IsBlocking() {
    const BlockLayer* layer = Instance();
    return layer && layer->loading->IsActiveSelf();
}

void BlockLayer::Update() {
    // The flag is cleared as it is read, so one event lets go only once.
    if (std::exchange(hideLaterFlag, false)) HideLoading(false);
}

// --- The transparent layer -----------------------------------------------------------------

void BlockLayer::ActiveTransparentBlocker() {
    if (BlockLayer* layer = Instance()) layer->transparent->SetActive(true);
}

void BlockLayer::HideTransparentBlocker() {
    if (BlockLayer* layer = Instance()) layer->transparent->SetActive(false);
}

bool BlockLayer::IsTransparentBlocking() {
    const BlockLayer* layer = Instance();
    return layer && layer->transparent->IsActiveSelf();
}

bool BlockLayer::OnBackKeyDown() {
    const BlockLayer* layer = Instance();
    return layer &&
           (IsBlocking() || IsTransparentBlocking() || layer->changeFarmBlocker || layer->gaugeProgressBlocker);
}

// --- Progress ------------------------------------------------------------------------------

GaugeProgressBlocker* BlockLayer::GetOrCreateProgressBlocker(const char* key) {
    if (!gaugeProgressBlocker) {
        gaugeProgressBlocker = CopyAs<GaugeProgressBlocker>(gaugeProgressBlockerTemplate, &GetNode());
        // Only a new cover slides in; for one that is already there just the text changes.
        if (gaugeProgressBlocker) gaugeProgressBlocker->SlideIn();
    }
    if (gaugeProgressBlocker) gaugeProgressBlocker->SetTextFromKey(key);
    return gaugeProgressBlocker;
}

GaugeProgressBlocker* BlockLayer::ActiveProgressBlocker(const char* key) {
    BlockLayer* layer = Instance();
    return layer ? layer->GetOrCreateProgressBlocker(key) : nullptr;
}

GaugeProgressBlocker* BlockLayer::ActiveSimpleBlocker() {
    GaugeProgressBlocker* blocker = ActiveProgressBlocker("loading_message");
    if (blocker) blocker->HideProgress();
    return blocker;
}

void BlockLayer::HideProgressBlocker() {
    BlockLayer* layer = Instance();
    if (!layer || !layer->gaugeProgressBlocker) return;
    FadeAway(layer->gaugeProgressBlocker->GetNode());
    // Cleared at once, so that the next request makes a new cover.
    layer->gaugeProgressBlocker = nullptr;
}

// --- From farm to farm ---------------------------------------------------------------------

ChangeFarmBlocker* BlockLayer::GetOrCreateFarmBlocker() {
    // Both farm operations share this one cover, so the target and the name can arrive in either
    // order.
    if (!changeFarmBlocker) changeFarmBlocker = CopyAs<ChangeFarmBlocker>(changeFarmBlockerTemplate, &GetNode());
    return changeFarmBlocker;
}

void BlockLayer::ActiveFarmChangeBlocker(int targetId) {
    BlockLayer* layer = Instance();
    if (ChangeFarmBlocker* blocker = layer ? layer->GetOrCreateFarmBlocker() : nullptr) blocker->Init(targetId);
}

void BlockLayer::ActiveChangeFarmBlocker(const std::string& farmName, const std::string& nameLang) {
    BlockLayer* layer = Instance();
    if (ChangeFarmBlocker* blocker = layer ? layer->GetOrCreateFarmBlocker() : nullptr)
        blocker->SetFarmName(farmName, nameLang);
}

// Persistent, so the two seconds run on if the scene changes; the removal then acts on the layer
// that is current at that time.
void BlockLayer::HideFarmChangeBlocker() { Routines::Persistent().Start(RunHideFarmChangeBlocker()); }

Routine BlockLayer::RunHideFarmChangeBlocker() {
    co_await Seconds(2);
    RemoveFarmChangeBlocker();
}

void BlockLayer::RemoveFarmChangeBlocker() {
    BlockLayer* layer = Instance();
    if (!layer || !layer->changeFarmBlocker) return;
    FadeAway(layer->changeFarmBlocker->GetNode());
    layer->changeFarmBlocker = nullptr;
}

// --- Scenes --------------------------------------------------------------------------------

void BlockLayer::LoadTitleScene() { Routines::Persistent().Start(RunTitleScene()); }

void BlockLayer::LoadMainScene() {
    // Covers the old scene before the load begins; LoadFishingScene puts up no cover.
    ActiveSimpleBlocker();
    Routines::Persistent().Start(RunInGameScene("MainScene"));
}

void BlockLayer::LoadFishingScene() {
    // Nothing is loaded while this holds, and the request is not kept for later.
    if (NetworkManagerHandler::IsTellingLateReply()) return;
    Routines::Persistent().Start(RunInGameScene("FishingScene"));
}

bool BlockLayer::IsInGame() { return isInGame; }
bool BlockLayer::IsToTitle() { return isToTitle; }

Routine BlockLayer::RunTitleScene() {
    isToTitle = true;
    // Taken on the old scene's layer and let go on whichever is current when the routine ends. It
    // is not counted, so the release also ends anyone else's transparent cover.
    const TransparentBlock block;
    co_await NextFrame();
    // Comes before the load, while the old scene is still there.
    NetworkManager::FlushUpdate();
    const std::shared_ptr<SceneLoad> load = Scenes::LoadAsync("TitleScene");
    co_await WaitFor(load);
    isToTitle = false;
}

Routine BlockLayer::RunInGameScene(const char* name) {
    // Set before the first wait, so IsInGame is true as soon as the routine runs and stays so
    // until the load is done.
    isInGame = true;
    co_await NextFrame();
    const std::shared_ptr<SceneLoad> load = Scenes::LoadAsync(name);
    co_await WaitFor(load);
    isInGame = false;
}

}  // namespace Olvo
