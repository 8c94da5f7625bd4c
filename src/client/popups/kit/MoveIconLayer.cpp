/*
 * Turns gains reported by the player, collection and event services into queued icons and launches
 * them one at a time. Each queued entry carries picture, start, target and, where needed, a
 * landing callback; Update takes the leading run of entries with the same start, launches the
 * first and parks the rest in laterQueue. The landing callbacks raise the UI events, so a counter
 * changes when its icon arrives, while coin, jewel and item changes without a position raise
 * theirs at once. A live hold stops launches but not queueing.
 */
#include "client/popups/kit/MoveIconLayer.h"

#include <algorithm>

#include "base/Clock.h"
#include "base/Log.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/UiHooks.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/collections/CostumeListService.h"
#include "rules/collections/NicknameListService.h"
#include "rules/collections/ProfileIconListService.h"
#include "rules/decos/DecoListService.h"
#include "rules/decos/FarmService.h"
#include "rules/decos/RecipeListService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(MoveIconLayer, Component);

// Empty optionals compare equal, so icons without a position count as coming from one place when
// Update forms its groups.
static std::optional<Vec2> IconStart(OptionalPosition position) {
    if (!position) return {};
    return Vec2{position->x, position->y};
}

ScreenPosition MoveIconLayer::PositionOf(const Node& uiNode) {
    const Vec2 at = uiNode.WorldPosition();
    return {at.x, at.y};
}

// --- What flies ------------------------------------------------------------------------------

void MoveIconLayer::Awake() {
    ListenToCounts();
    ListenToCollections();
}

void MoveIconLayer::ListenToCounts() {
    subscriptions += CoreDataService::OnCoinCountChanged.Subscribe([this](int, int diff, OptionalPosition at) {
        UpdateCoreDiffCount(diff, at, PresentType::COIN, coinTarget, UiHooks::OnCoinDiffUiChanged, SeType::GET_COIN);
    });
    subscriptions += CoreDataService::OnJewelCountChanged.Subscribe([this](int, int diff, OptionalPosition at) {
        UpdateCoreDiffCount(diff, at, PresentType::JEWEL_FREE, jewelTarget, UiHooks::OnJewelDiffUiChanged,
                            SeType::GET_JEWEL);
    });
    // Unlike coins, a gain without a position raises no UI event here; the counter hears of it
    // when the amount is passed on later, as in ReceiveBoxRecipes. Losses go on to
    // UpdateCoreDiffCount, which raises them at once.
    subscriptions += CoreDataService::OnXpChanged.Subscribe([this](int, int diff, OptionalPosition at) {
        // Who grants experience without a position lets it fly later, as a box does.
        if (diff > 0 && !at) return Log::Plain("SKIP XP MoveIcon ", diff);
        UpdateCoreDiffCount(diff, at, PresentType::XP, xpTarget, OnXpDiffUiChanged, SeType::NONE);
    });
    subscriptions += ItemListService::OnItemCountsChanged.Subscribe(
        [this](const ItemChanges& changes, OptionalPosition at) { ItemCountsChanged(changes, at); });
    subscriptions += VisitorEventService::OnPointChanged.Subscribe([this](int point, OptionalPosition at) {
        // The leading false keeps this entry in the queue when coins and items are refreshed.
        queue.push_back({false, Sprites::Find("icon_event_point"), point, IconStart(at), visitorPointTarget,
                         SCALE_EVENT_POINT, nullptr});
    });
    subscriptions += CoreDataService::OnCoreAndItemsRefreshed.Subscribe([this] { RemoveCoreAndItemFromQueue(); });
}

void MoveIconLayer::ListenToCollections() {
    subscriptions += DecoListService::OnUnplacedDecoAdded.Subscribe(
        [this](int decoId, int diff, OptionalPosition at) { AddDecoQueue(decoId, diff, at, Mark::NEW); });
    // A removed deco flies back as a single piece without a mark, so its landing does not announce
    // anything new.
    subscriptions += FarmService::OnDecoRemoved.Subscribe(
        [this](int decoId, OptionalPosition at) { AddDecoQueue(decoId, 1, at, Mark::NONE); });
    // The recipe event is raised with these same values, copied into the lambda, once the icon
    // lands.
    subscriptions += RecipeListService::OnRecipeAdded.Subscribe([this](int id, int diff, int now, OptionalPosition at) {
        AddRecipeQueue(id, diff, at, Mark::NEW, [=] { OnRecipeUiChanged.Raise(id, diff, now, at); });
    });
    subscriptions +=
        ProfileIconListService::OnIconAdded.Subscribe([](int id, OptionalPosition at) { ReceiveIcons({id}, at); });
    subscriptions +=
        NicknameListService::OnNicknameAdded.Subscribe([](int id, OptionalPosition at) { ReceiveNicknames({id}, at); });
    subscriptions +=
        CostumeListService::OnCostumeAdded.Subscribe([](int id, OptionalPosition at) { ReceiveCostumes({id}, at); });
}

// A gain of 50 with a position queues one icon reading x50, and `onDiff` gets 50 when it lands. A
// loss, a zero or a gain without a position is raised immediately, as there is nothing to fly.
// `onDiff` is kept by reference until the landing, so it must outlive the flight; the callers here
// pass static events.
void MoveIconLayer::UpdateCoreDiffCount(int diff, OptionalPosition position, PresentType kind, Node* target,
                                        const Event<int>& onDiff, SeType sound) {
    if (diff <= 0 || !position) return onDiff.Raise(diff);
    const auto land = [&onDiff, diff, sound] {
        onDiff.Raise(diff);
        if (sound != SeType::NONE) PlaySe(sound);
    };
    queue.push_back({true, SpriteManager::GetSprite(kind, 0), diff, IconStart(position), target, SCALE_SMALL, land});
}

// Without a position the whole batch is raised in one go. With one, each change gets its own icon
// and is raised on landing as a batch of one, so listeners must accept partial batches.
void MoveIconLayer::ItemCountsChanged(const ItemChanges& changes, OptionalPosition position) {
    if (!position) return OnItemsUiChanged.Raise(changes);
    for (const auto& change : changes) {
        const auto own = itemTargetDic.find(change.itemId);
        // An item's own target wins only while its node still exists; a stale entry falls back to
        // the common item target.
        Node* target = own != itemTargetDic.end() && own->second ? own->second.Get() : itemTarget.Get();
        const auto land = [change] {
            OnItemsUiChanged.Raise({change});
            PlaySe(SeType::GET_ITEM);
        };
        queue.push_back({true, SpriteManager::GetItemSprite(change.itemId), change.diff, IconStart(position), target,
                         SCALE_SMALL, land});
    }
}

void MoveIconLayer::AddDecoQueue(int decoId, int count, OptionalPosition position, Mark mark) {
    const auto land = [mark] {
        if (mark == Mark::NEW) OnDecoOrRecipeUiUnlocked.Raise();
    };
    queue.push_back(
        {false, SpriteManager::GetDecoThumbSprite(decoId), count, IconStart(position), decoTarget, SCALE_DECO, land});
}

void MoveIconLayer::AddRecipeQueue(int recipeId, int count, OptionalPosition position, Mark mark,
                                   std::function<void()> onLanded) {
    // The general unlock event comes before the caller's callback, so its listeners run before
    // those of OnRecipeUiChanged.
    const auto land = [mark, onLanded] {
        if (mark == Mark::NEW) OnDecoOrRecipeUiUnlocked.Raise();
        if (onLanded) onLanded();
    };
    queue.push_back(
        {false, SpriteManager::GetRecipeSprite(recipeId), count, IconStart(position), decoTarget, SCALE_SMALL, land});
}

// These entries carry no landing callback, so their arrival raises no event.
void MoveIconLayer::AddCollectable(const Sprite* picture, OptionalPosition position) {
    if (const MoveIconLayer* layer = Instance())
        EnqueueMoveIcon(
            {false, picture, 1, IconStart(position), layer->iconNicknameCostumeTarget, SCALE_SMALL, nullptr});
}

void MoveIconLayer::EnqueueMoveIcon(MoveIcon::MoveIconParam param) {
    if (MoveIconLayer* layer = Instance()) layer->queue.push_back(std::move(param));
}

void MoveIconLayer::FacilityAndAlbumUnlocked(const std::vector<std::pair<int, int>>& decoCounts,
                                             const Sprite* albumPicture, OptionalPosition position) {
    MoveIconLayer* layer = Instance();
    if (!layer) return;
    Mark mark = Mark::NEW;
    // The exchange hands NEW to the first deco and NONE to the others, so three decos landing
    // raise OnDecoOrRecipeUiUnlocked once.
    for (const auto& [decoId, count] : decoCounts)
        layer->AddDecoQueue(decoId, count, position, std::exchange(mark, Mark::NONE));
    // A count of 0 makes MoveIcon leave its number blank.
    if (albumPicture)
        EnqueueMoveIcon({false, albumPicture, 0, IconStart(position), layer->mainMenuTarget, SCALE_DECO,
                         [] { OnAlbumUiUnlocked.Raise(); }});
}

void MoveIconLayer::ReceiveBoxRecipes(const std::vector<RecipeCount>& recipes, int xp, OptionalPosition position) {
    MoveIconLayer* layer = Instance();
    if (!layer) return;
    Mark mark = Mark::NEW;
    for (const RecipeCount& recipe : recipes) {
        if (recipe.amount > 0) layer->AddRecipeQueue(recipe.recipeId, recipe.amount, position, mark);
        mark = Mark::NONE;
    }
    // The OnXpChanged listener skips gains without a position, so the amount is handed over here.
    // If this call has no position either, it is counted at once.
    layer->UpdateCoreDiffCount(xp, position, PresentType::XP, layer->xpTarget, OnXpDiffUiChanged, SeType::NONE);
}

void MoveIconLayer::ReceiveIcons(const std::vector<int>& iconIds, OptionalPosition position) {
    for (const int id : iconIds) AddCollectable(SpriteManager::GetIconSprite(id), position);
}

// All nicknames share one picture, so only the number of ids matters.
void MoveIconLayer::ReceiveNicknames(const std::vector<int>& nicknameIds, OptionalPosition position) {
    for (size_t i = 0; i < nicknameIds.size(); i++) AddCollectable(Sprites::Find("icon_nickname"), position);
}

void MoveIconLayer::ReceiveCostumes(const std::vector<int>& costumeIds, OptionalPosition position) {
    for (const int id : costumeIds) AddCollectable(SpriteManager::GetCostumeSprite(id), position);
}

// A second call for the same item replaces the earlier target.
void MoveIconLayer::SetItemTargetTransform(int itemId, Node* target) {
    if (MoveIconLayer* layer = Instance()) layer->itemTargetDic[itemId] = target;
}

void MoveIconLayer::RemoveItemTargetPosition(int itemId) {
    if (MoveIconLayer* layer = Instance()) layer->itemTargetDic.erase(itemId);
}

// --- When it flies ---------------------------------------------------------------------------

MoveIconLayer::IconHold MoveIconLayer::Hold() {
    MoveIconLayer* layer = Instance();
    if (!layer) return nullptr;
    // All holders share one token, of which the layer keeps only a weak pointer. If two callers
    // hold and one lets go, icons still wait; they start again when the last copy is gone.
    if (IconHold held = layer->hold.lock()) return held;
    const IconHold first = std::make_shared<bool>();
    layer->hold = first;
    return first;
}

void MoveIconLayer::HoldUntilClosed(UiPopupBase* popup) {
    // The lambda owns a copy of the hold. Resetting it inside the call releases it at that moment,
    // not when the popup's event is finally torn down with its handlers.
    if (popup) popup->OnDestroying.Always([held = Hold()](UiPopupBase&) mutable { held.reset(); });
}

// One icon in a frame. Those that follow it from the same place wait their turn as a group.
void MoveIconLayer::Update() {
    if (!hold.expired()) return;
    // New entries go first; groups in laterQueue get a turn only in a frame that finds this queue
    // empty.
    if (!queue.empty()) {
        const auto isElsewhere = [origin = queue.front().initialPosition](const MoveIcon::MoveIconParam& icon) {
            return icon.initialPosition != origin;
        };
        // Only the unbroken run at the front is taken: starts A, A, B, A give a group of two, and
        // B leads the next frame. The queue is known not to be empty, so begin() + 1 is valid.
        const auto end = std::find_if(queue.begin() + 1, queue.end(), isElsewhere);
        Icons group(std::make_move_iterator(queue.begin()), std::make_move_iterator(end));
        queue.erase(queue.begin(), end);
        StartFirstOf(std::move(group));
    } else if (!laterQueue.empty() && laterQueue.front().startTime <= Clock::GameTime()) {
        // The group is taken out before StartFirstOf runs, because that may append the remainder
        // to this same deque.
        Icons group = std::move(laterQueue.front().icons);
        laterQueue.pop_front();
        StartFirstOf(std::move(group));
    }
}

// The group must not be empty, as its front is taken unconditionally.
void MoveIconLayer::StartFirstOf(Icons group) {
    const MoveIcon::MoveIconParam first = std::move(group.front());
    group.pop_front();
    // Every append adds the same 0.8 seconds to the current time, which keeps laterQueue in order
    // of start time, so Update need test only its front. Three icons from one place at time 10
    // start at 10, about 10.8 and about 11.6 if nothing else is queued.
    if (!group.empty()) laterQueue.push_back({Clock::GameTime() + SAME_POSITION_INTERVAL, std::move(group)});
    // Comes last because it can run the entry's callbacks, which then find the remainder already
    // queued.
    ShowMoveIcon(first);
}

// Without a target it counts as landed: no counter may stay behind.
void MoveIconLayer::ShowMoveIcon(const MoveIcon::MoveIconParam& param) {
    // Called with or without a target, since the entry has left the queue either way.
    if (param.onStart) param.onStart();
    if (param.target) CopyAs<MoveIcon>(iconTemplate, &GetNode())->Init(param);
    else if (param.onComplete) param.onComplete();
}

// The counters have read the new totals themselves.
void MoveIconLayer::RemoveCoreAndItemFromQueue() {
    const auto isCounted = [](const MoveIcon::MoveIconParam& icon) { return icon.isCoreOrItem; };
    std::erase_if(queue, isCounted);
    for (Group& group : laterQueue) std::erase_if(group.icons, isCounted);
    // Emptied groups must go, because StartFirstOf takes the front of whatever group it is given.
    // Icons already in flight remove themselves through their own subscription.
    std::erase_if(laterQueue, [](const Group& group) { return group.icons.empty(); });
}

bool MoveIconLayer::IsFlying() {
    const MoveIconLayer* layer = Instance();
    if (!layer) return false;
    // Under a hold, queued entries do not count as flying; only icons already launched do.
    if (layer->hold.expired() && !(layer->queue.empty() && layer->laterQueue.empty())) return true;
    // An icon that has landed is inactive while its target pulses, and is left out.
    const auto isOnItsWay = [](const Node* child) { return child->IsActive() && child->Get<MoveIcon>(); };
    return std::ranges::any_of(layer->GetNode().Children(), isOnItsWay);
}

void MoveIconLayer::DestroyAllMoveIcon() {
    MoveIconLayer* layer = Instance();
    if (!layer) return;
    layer->queue.clear();
    for (Node* icon : layer->GetNode().Children()) icon->Destroy();
}

}  // namespace Olvo
