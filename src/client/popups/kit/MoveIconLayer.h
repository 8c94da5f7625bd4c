#pragma once
// Whatever a service gains at a position flies from there to its counter, and is counted there when it lands. Without
// a layer in the scene the operations do nothing.

#include <deque>
#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "base/Fields.h"
#include "client/popups/kit/MoveIcon.h"
#include "client/sound/SeType.h"
#include "engine/scene/SceneSingleton.h"
#include "rules/player/ItemListService.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/Amounts.h"
#include "rules/records/PresentType.h"

namespace Olvo {

class UiPopupBase;

class MoveIconLayer : public SceneSingleton<MoveIconLayer> {
public:
    static constexpr float SAME_POSITION_INTERVAL = 0.8f;  // seconds between two icons from one place
    static constexpr float SCALE_SMALL = 0.3f, SCALE_DECO = 0.6f, SCALE_EVENT_POINT = 0.8f;

    using ItemChanges = std::vector<ItemListService::ItemCountChangedData>;

    // A change has reached the screen. Those of coins and jewels are in UiHooks, for the counters are plain widgets.
    static inline Event<int> OnXpDiffUiChanged;
    static inline Event<const ItemChanges&> OnItemsUiChanged;
    static inline Event<> OnDecoOrRecipeUiUnlocked;
    static inline Event<int, int, int, OptionalPosition> OnRecipeUiChanged;  // recipe, how many more, how many now
    static inline Event<> OnAlbumUiUnlocked;

    static ScreenPosition PositionOf(const Node& uiNode);  // for a service: icons start at this node

    // No icon starts while a copy of a hold lives: keep it in a routine, a callback or a member.
    using IconHold = std::shared_ptr<void>;
    [[nodiscard]] static IconHold Hold();
    static void HoldUntilClosed(UiPopupBase* popup);

    // While a popup shows an item, its icons land there.
    static void SetItemTargetTransform(int itemId, Node* target);
    static void RemoveItemTargetPosition(int itemId);

    // Icons for what was granted without a position.
    static void EnqueueMoveIcon(MoveIcon::MoveIconParam param);
    static void FacilityAndAlbumUnlocked(const std::vector<std::pair<int, int>>& decoCounts, const Sprite* albumPicture,
                                         OptionalPosition position);
    static void ReceiveBoxRecipes(const std::vector<RecipeCount>& recipes, int xp, OptionalPosition position);
    static void ReceiveIcons(const std::vector<int>& iconIds, OptionalPosition position);
    static void ReceiveNicknames(const std::vector<int>& nicknameIds, OptionalPosition position);
    static void ReceiveCostumes(const std::vector<int>& costumeIds, OptionalPosition position);

    static bool IsFlying();  // an icon is on its way, or waits for its turn
    static void DestroyAllMoveIcon();

    void Awake() override;
    void Update() override;

private:
    using Icons = std::deque<MoveIcon::MoveIconParam>;
    struct Group {  // of one origin
        double startTime;
        Icons icons;
    };
    enum class Mark { NONE, NEW };  // whether the landing tells of something new in the catalogue

    void ListenToCounts();
    void ListenToCollections();
    void UpdateCoreDiffCount(int diff, OptionalPosition position, PresentType kind, Node* target,
                             const Event<int>& onDiff, SeType sound);
    void ItemCountsChanged(const ItemChanges& changes, OptionalPosition position);
    void AddDecoQueue(int decoId, int count, OptionalPosition position, Mark mark);
    void AddRecipeQueue(int recipeId, int count, OptionalPosition position, Mark mark,
                        std::function<void()> onLanded = nullptr);
    static void AddCollectable(const Sprite* picture, OptionalPosition position);
    void RemoveCoreAndItemFromQueue();

    void StartFirstOf(Icons group);
    void ShowMoveIcon(const MoveIcon::MoveIconParam& param);

    const Template* iconTemplate = nullptr;
    OptRef<Node> xpTarget, coinTarget, jewelTarget, itemTarget, decoTarget, iconNicknameCostumeTarget, mainMenuTarget,
        visitorPointTarget;
    std::map<int, Ref<Node>> itemTargetDic;
    Icons queue;
    std::deque<Group> laterQueue;
    std::weak_ptr<void> hold;
    FIELDS(MoveIconLayer, iconTemplate, xpTarget, coinTarget, jewelTarget, itemTarget, decoTarget,
           iconNicknameCostumeTarget, mainMenuTarget, visitorPointTarget)
};

}  // namespace Olvo
