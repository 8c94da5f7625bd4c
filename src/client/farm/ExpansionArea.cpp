/*
 * Shows land that is still closed and leads a tap on it to its opening. Touch either answers with
 * the reason for a refusal or asks the player, whose consent reaches Expansion. That hands two
 * callbacks to FarmService: the first takes a hold on the icons if a neighbour comes along, the
 * second runs OnExpanded. There the area passes on everything that is needed later, since the
 * controller then destroys it and lets the remaining areas renew their signboards and fences.
 */
#include "client/farm/ExpansionArea.h"

#include <algorithm>

#include "client/assets/AssetBundleManager.h"
#include "client/assets/Effect.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/CameraController.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmPopups.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/SelectExpansionTile.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(ExpansionArea, FarmGridTouchObject);
COMPONENT(ExpansionAnimArea, Component);

constexpr float EXPANSION_CAMERA_DIFF_X = 0.8f;
constexpr float GROUND_BELOW_NODE = 30;

// --- Made ----------------------------------------------------------------------------------

void ExpansionArea::Init(const Master::Expansion& expansion, int backgroundImageNo) {
    SetGridSize(GRID_SIZE);
    tileCollider->SetPoints(FarmUtil::Footprint(GRID_SIZE));
    ExpansionId = expansion.id;
    UnlockLevel = expansion.lv;
    UnlockCharacter = expansion.unlockChara;
    expansionType = expansion.type;
    ChangeContent(backgroundImageNo);
    const Cell cell = FarmUtil::GetExpansionGridPosition(ExpansionId);
    SetTempGridPos(cell);
    SetSortingLayer(SortingLayer::DecoLayer);
    SetSortingOrderFromGrid(cell);
    InitSignboard();
}

// Can be called again when the background changes, so the animation of the last call is destroyed
// first. Land with a neighbour shows a copied animation as a child and leaves decoRenderer without
// a sprite; LetTreesGo relies on this difference.
void ExpansionArea::ChangeContent(int backgroundNo) {
    Node& node = decoRenderer->GetNode();
    if (Node* old = node.Child(0)) old->Destroy();
    const bool isHome = MasterDataManager::Chara.ContainsKey(UnlockCharacter);
    decoRenderer->SetSprite(isHome ? nullptr : SpriteManager::GetExpansionSprite(expansionType, backgroundNo));
    node.Get<Outline>()->SetSprite(decoRenderer->GetSprite());
    if (!isHome) return;
    Node* animation = Copy(AssetBundleManager::GetExpansionAnimPrefab(UnlockCharacter, backgroundNo), &node);
    if (!animation) return;
    animation->SetBranchLayer(node.Layer());
    if (auto* area = animation->Get<ExpansionAnimArea>()) area->Init();
}

// A negative result of the search becomes clip 0, so something plays even without an "idle" clip.
void ExpansionAnimArea::Init() { animationSpriteRoot->Play(std::max(0, animationSpriteRoot->FindClip("idle")), 0); }

void ExpansionArea::InitSignboard() {
    signboardObject->SetActive(!baseFarm->IsVisited() && CanExpansion());
    FenceOff();
}

// Open land never closes again, so a fence stays as long as the area.
void ExpansionArea::FenceOff() {
    // The order matches the slots of fences. An area at (10, 5) looks at (5, 5), (10, 0), (15, 5)
    // and (10, 10).
    constexpr Cell SIDES[] = {{-GRID_SIZE, 0}, {0, -GRID_SIZE}, {GRID_SIZE, 0}, {0, GRID_SIZE}};
    const Cell own = GetTempGridPos();
    for (size_t i = 0; i < fences.size(); i++) {
        const Cell beyond = own + SIDES[i];
        // Skips a side that has its fence, one where clamping changes the cell because it lies off
        // the grid, and one whose land is still closed. ResetExpansionArea comes back here after
        // each opening, so the fences are added bit by bit.
        if (fences[i] || !(beyond == GridCalculator::GridClamp(beyond, 1)) || !baseFarm->IsExpandedGrid(beyond))
            continue;
        auto* fence = CopyAs<Picture>(Template::Find("ExpansionFence"), &GetNode());
        if (!fence) return;
        const Vec2 way =
            GridCalculator::GridPositonToWorldPosition(beyond) - GridCalculator::GridPositonToWorldPosition(own);
        // Half the way to the neighbouring block is the middle of the shared border.
        fence->GetNode().SetPosition(way / 2 - Vec2{0, GROUND_BELOW_NODE});
        fence->GetNode().SetLayer(decoRenderer->GetNode().Layer());
        fence->SetFlipped(SIDES[i].x != 0);
        fence->SetSortingOrder(way.y > 0 ? -1 : 1);  // behind the trees, or before them
        fences[i] = fence;
    }
}

bool ExpansionArea::CanExpansion() const {
    // Touch tests the same two conditions one by one, to name the one that fails; a change here
    // belongs there too.
    return CoreDataService::GetLevel() >= UnlockLevel && FarmUtil::IsExtendedAdjacent(ExpansionId);
}

// --- Touched -------------------------------------------------------------------------------

// The sparkles outlive the area.
Effect* ExpansionArea::CreateEffect() {
    Effect* effect = FarmGridTouchObject::CreateEffect();
    if (effect) effect->GetNode().SetParent(GetNode().Parent(), true);
    return effect;
}

void ExpansionArea::Touch() {
    FarmGridTouchObject::Touch();
    // The tile stands for a question or message still in progress, so another tap adds nothing
    // until it is gone.
    if (GetNode().GetBelow<SelectExpansionTile>()) return;
    auto* tile = FarmUtil::CreateFarmObj<SelectExpansionTile>(FarmPrefabName::SELECT_EXPANSION_TILE, &GetNode(), true);
    FarmUi* ui = FarmUi::Instance();
    const auto answer = [&](const std::string& text) {
        if (ui) ui->ShowMessage(text, GetNode().WorldPosition());
        if (tile) tile->FadeOut();
    };
    // The order decides which reason is told. With a highest level of 50, land for level 60 is
    // refused for good, even if it is also out of reach; a level that can still be gained is
    // mentioned last.
    if (UnlockLevel > MasterDataManager::Level.GetMaxLevel())
        return answer(MasterDataManager::Localize.GetText("farm_mes_expansion_never"));
    if (!FarmUtil::IsExtendedAdjacent(ExpansionId))
        return answer(MasterDataManager::Localize.GetText("farm_mes_expansion_unreached"));
    if (CoreDataService::GetLevel() < UnlockLevel)
        return answer(MasterDataManager::Localize.GetText("farm_mes_expansion_Insufficient_level", UnlockLevel));
    ShowCheckExpandPopup(tile);
}

// --- Bought --------------------------------------------------------------------------------

// The land moves to one side of the view, the question stands on the other.
void ExpansionArea::ShowCheckExpandPopup(SelectExpansionTile* tile) {
    const float x =
        FarmUi::Instance()
            ? FarmUtil::WorldPointToLocalPointInRectangle(FarmUi::Instance()->GetNode(), GetNode().WorldPosition()).x
            : 0;
    // Land at x = 120 gives -1 and a camera shift of -0.8; land at x = 0 or to the left gives 1
    // and 0.8. The popup gets the same direction.
    const int direction = x > 0 ? -1 : 1;
    baseFarm->CameraCtrl()->DoMove(GetTempGridPos(), 1, float(direction) * EXPANSION_CAMERA_DIFF_X);
    const auto buy = [area = Ref<ExpansionArea>(this)] {
        if (area) area->Expansion();
    };
    UiPopupBase* question = FarmPopups::ShowUiCheckExpandPopup(buy, direction);
    if (!question) {
        if (tile) tile->FadeOut();
        return;
    }
    if (tile) tile->Blink();
    // Whatever the answer, the tile goes with the popup. It is held by a Ref because it may be
    // gone before that.
    question->OnDestroying.Always([marker = Ref<SelectExpansionTile>(tile)](UiPopupBase&) {
        if (marker) marker->GetNode().Destroy();
    });
}

void ExpansionArea::Expansion() {
    const Master::Chara* chara = UnlockCharacter > 0 ? MasterDataManager::Chara.FindById(UnlockCharacter) : nullptr;
    // The icons are held only if a neighbour will speak. The hold then moves from the area into
    // the closure in OnExpanded and on to the talk.
    const auto paid = [chara, area = Ref<ExpansionArea>(this)] {
        if (chara && area) area->iconHold = MoveIconLayer::Hold();
    };
    const auto opened = [area = Ref<ExpansionArea>(this)] {
        if (area) area->OnExpanded();
    };
    FarmService::Expansion(ExpansionId, chara, paid, opened);
}

// The neighbour who comes with the land walks in and tells a story.
static bool CharacterUnlock(int charaId, Cell cell, int expansionId, MoveIconLayer::IconHold iconHold) {
    const Master::Chara* chara = charaId > 0 ? MasterDataManager::Chara.FindById(charaId) : nullptr;
    const PlayerFarm* farm = FarmManager::PlayerFarm();
    // Returns true here as well: to the popup of TellGrown it means that it may close, whether or
    // not anybody moves in.
    if (!chara || !farm) return true;
    farm->CharacterMgr()->CharacterCreate(charaId, cell, expansionId);
    FarmPopups::PlayCharaTalk(chara->talkGroupId, std::move(iconHold));
    return true;
}

// The area is gone at once; its picture rises a little and fades.
void ExpansionArea::LetTreesGo() {
    constexpr float DELAY = 0.25f, SECONDS = 1;
    // Land with a neighbour has no sprite of its own, so the first picture inside its animation
    // stands in. With neither, nothing fades.
    const Picture* land = decoRenderer->GetSprite() ? decoRenderer.Get() : nullptr;
    if (const Node* home = decoRenderer->GetNode().Child(0); !land && home) land = home->GetBelow<Picture>();
    if (!land) return;
    // Hangs beside the area and not below it, since the area's node is destroyed during the same
    // opening.
    Node* node = Node::Create("clearedLand", GetNode().Parent());
    node->SetWorldPosition(land->GetNode().WorldPosition());
    auto* picture = node->Add<Picture>();
    picture->SetSprite(land->GetSprite());
    picture->SetSorting(GetSortingLayer(), sortingOrder());
    Tweens::PositionY(node, node->Position().y + 24, SECONDS)->SetEase(Ease::InQuad)->SetDelay(DELAY);
    // Both tweens share delay and length, so the picture has finished rising when the fade removes
    // its node after 1.25 s.
    Tweens::Fade(picture, 0, SECONDS)->SetEase(Ease::InOutQuad)->SetDelay(DELAY)->OnComplete([node] {
        node->Destroy();
    });
}

// The back key answers it like its button.
static bool TellGrown(const std::function<bool()>& afterwards) {
    PopupManager* popups = Popups::Stack();
    auto* popup = popups ? popups->CreatePopup<UiTextButtonPopup>(Template::Find("LandGrownPopup")) : nullptr;
    // False tells the caller that no popup will run the follow-up, so it must do so itself.
    if (!popup) return false;
    popup->buttonClicked = afterwards;
    popup->SetBackKeyAction([popup, afterwards] {
        // Closes only if the follow-up agrees, and does nothing once the popup is destroyed.
        if (!popup->IsDestroyed() && afterwards()) popup->Close();
    });
    return true;
}

void ExpansionArea::OnExpanded() {
    LetTreesGo();
    CreateEffect();
    // Runs when the popup is answered, long after the area is destroyed, so it carries copies of
    // the values and takes over the hold instead of pointing to the area.
    const auto go = [chara = UnlockCharacter, cell = GetTempGridPos(), id = ExpansionId, hold = std::move(iconHold)] {
        return CharacterUnlock(chara, cell, id, hold);
    };
    if (!TellGrown(go)) go();
    FarmDecoController& controller = baseFarm->DecoContoroller();
    // Must come after the picture, the sparkles and the closure have taken what they need from the
    // area. The reset follows the removal, so it deals with the areas that are left, some of which
    // may now border on open land.
    controller.RemoveExpansionArea(this);
    controller.ResetExpansionArea();
}

}  // namespace Olvo
