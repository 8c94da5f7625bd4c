/*
 * Shows a row of item icons in pages and turns touches on them into events for the owner. A press
 * lifts a copy of the icon and opens its description; moving closes the description and raises
 * OnOver; letting go raises OnDropped, or makes the icon nod if it was not dragged. The selected
 * icon, its copy, the description and heldItemId together make up the hand. EmptyHand clears them
 * as one, and is called before each new press, page turn or release, and on a pause.
 */
#include "client/farm/overlays/UiDragItemList.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "client/assets/SettingsAssets.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/overlays/UiProductionInfo.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiUtil.h"
#include "engine/App.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/scene/Tween.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiDragItemList, Component);
COMPONENT(UiDragAreaScrollButton, Component);

constexpr float ITEM_ICON_SIZE = 94;
constexpr int MAX_PAGE_ITEM_NUM = 6;
constexpr float ITEM_PITCH = 110;  // as in the template: an icon and the air beside it
constexpr float PLAIN_MARGIN = 16, ARROW_MARGIN = 44;

// --- The row -------------------------------------------------------------------------------

UiItemIcon* UiDragItemList::MakeIcon(int itemId, Node& parent) const {
    auto* icon = CopyAs<UiItemIcon>(itemIconOrigin, &parent);
    if (!icon) return nullptr;
    icon->SetSprite(itemId, FarmUtil::IsItemUnlock(itemId));
    // Comes second, so that it replaces the item's picture while the icon has still been given its
    // item id. Copies in the hand are made here too and look the same.
    if (iconSprite) icon->SetSprite(iconSprite);
    icon->SetSize({ITEM_ICON_SIZE, ITEM_ICON_SIZE});
    return icon;
}

// All that is unlocked, and the one that comes next.
void UiDragItemList::InitAnimal(int decoId, const Sprite* newIconSprite) {
    // MakeIcon reads it, so it is set before the first icon is made.
    iconSprite = newIconSprite;
    int count = 0;
    for (const Master::Item* item : MasterDataManager::Item.FindByDecoId(decoId)) {
        UiItemIcon* icon = MakeIcon(item->id, *scrollContents);
        if (!icon) return;
        icon->SetRaycastHitEnabled(true);
        // The first icon of the row serves the tutorial.
        if (!tutorialItemIcon) tutorialItemIcon = icon;
        count++;
        // Checked after the icon is made and counted, so the first locked item is still part of
        // the row: three unlocked ones give a count of 4.
        if (!FarmUtil::IsItemUnlock(item->id)) break;
    }
    FitTo(count);
    btnRight->OnClick([this] { ScrollItemList(currentPage + 1); });
    btnLeft->OnClick([this] { ScrollItemList(currentPage - 1); });
    ShowArrows();
}

void UiDragItemList::FitTo(int count) {
    // Pages count from 0: 6 items give maxPage 0, 7 give 1.
    maxPage = std::max(0, (count - 1) / MAX_PAGE_ITEM_NUM);
    // The window shows one page: 3 items make it 330 wide, 6 or more 660. An empty row keeps the
    // width of one.
    scrollContents->Parent()->SetWidth(ITEM_PITCH * float(std::clamp(count, 1, MAX_PAGE_ITEM_NUM)));
    // 3 items give 330 + 2 * 16 = 362, several pages 660 + 2 * 44 = 748, which leaves room for the
    // arrows.
    GetNode().SetWidth(PageSize() + 2 * (maxPage > 0 ? ARROW_MARGIN : PLAIN_MARGIN));
    if (maxPage == 0) return;
    // Several pages hang from the window's left edge and run out to the right; ScrollItemList
    // counts on that.
    scrollContents->SetPivot({0, 0.5f});
    scrollContents->SetAnchors({0, 0.5f}, {0, 0.5f});
    scrollContents->SetOffset({});
}

// The node stays active, so the list goes on receiving the finger that it has hidden from.
void UiDragItemList::Hide() {
    auto* whole = Get<GroupAlpha>();
    whole->alpha = 0;
    whole->touchable = false;
}

UiItemIcon* UiDragItemList::GetTutorialDragIcon() const { return tutorialItemIcon; }
float UiDragItemList::PageSize() const { return scrollContents->Parent()->Size().x; }

void UiDragItemList::ShowArrows() {
    btnRight->GetNode().SetActive(currentPage < maxPage);
    btnLeft->GetNode().SetActive(currentPage > 0);
}

void UiDragItemList::ScrollItemList(int page) {
    // An icon that is lifted would otherwise leave its copy behind while the row moves on.
    EmptyHand();
    currentPage = page;
    ShowArrows();
    isUiScroll = true;
    // The position counts from the window's middle, the contents from their left edge, hence the
    // half page: at 660 wide, page 0 lies at -330 and page 1 at -990. While this runs, isUiScroll
    // keeps icons from being lifted.
    Tweens::PositionX(scrollContents, -PageSize() * (float(page) + 0.5f), 0.5f)->OnComplete([this] {
        isUiScroll = false;
    });
}

void UiDragAreaScrollButton::Start() {
    // The arrow is the button's first child; the button itself stays where it is, and so does its
    // touch area.
    Node* arrow = GetNode().Child(0);
    if (!arrow) return;
    Tweens::PositionX(arrow, arrow->Position().x + float(movePosX), 0.5f)
        ->SetEase(Ease::InOutQuad)
        ->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

// --- The finger ----------------------------------------------------------------------------

bool UiDragItemList::HandlesPointer(PointerKind kind) const {
    return kind != PointerKind::Wheel && kind != PointerKind::BeforeDrag;
}

void UiDragItemList::OnPointer(PointerKind kind, PointerEvent& event) {
    if (!event.IsMain()) return;
    switch (kind) {
        case PointerKind::Down:
            // A nod may still be under way, with its copy in the air and its icon unseen.
            EmptyHand();
            OnPressed.Raise();
            if (auto* icon = UiUtil::GetTouchUi<UiItemIcon>(event); icon && !isUiScroll) TouchSelectIcon(*icon);
            return;
        case PointerKind::Drag: return Drag(event);
        case PointerKind::Up: return Release(event);
        default: return;
    }
}

void UiDragItemList::OnPause(bool paused) {
    if (paused) EmptyHand();
}

// What leaves the row belongs to the list's parent: it is neither cut nor hidden with the list.
void UiDragItemList::Lift(UiItemIcon& icon) {
    UiItemIcon* copy = MakeIcon(icon.GetItemId(), *GetNode().Parent());
    if (!copy) return;
    // The copy is under the finger and must not catch the touches meant for what lies below.
    copy->SetRaycastHitEnabled(false);
    dragIconRect = &copy->GetNode();
    dragIconRect->SetName("inHand");
    dragIconRect->SetWorldPosition(icon.GetNode().WorldPosition());
    selectedIcon = &icon;
    icon.SetClolor({1, 1, 1, 0});  // it still takes touches
}

// Ends the picture of a lift, for a drag and a nod alike, and raises nothing.
void UiDragItemList::PutBack() {
    if (dragIconRect) dragIconRect->Destroy();
    if (selectedIcon) selectedIcon->SetClolor({});
    dragIconRect = nullptr;
    selectedIcon = nullptr;
}

void UiDragItemList::TouchSelectIcon(UiItemIcon& icon) {
    Lift(icon);
    if (!dragIconRect) return;
    // Half an icon up, 47, so that it shows above the finger.
    dragIconRect->SetOffset(dragIconRect->Offset() + Vec2{0, ITEM_ICON_SIZE / 2});
    // A locked item is lifted and described, but the id stays 0, and so Drag does not carry it and
    // Release does not report it.
    if (FarmUtil::IsItemUnlock(icon.GetItemId())) heldItemId = icon.GetItemId();
    uiProductionInfo =
        FarmUtil::CreateFarmObj<UiProductionInfo>(FarmPrefabName::PRODUCTION_INFO, GetNode().Parent(), true);
    if (uiProductionInfo) uiProductionInfo->Init(icon);
}

void UiDragItemList::Drag(const PointerEvent& event) {
    if (uiProductionInfo) uiProductionInfo->GetNode().Destroy();
    if (!heldItemId) return;
    dragIconRect->SetPosition(ScreenPoint::ToLocal(*dragIconRect->Parent(), event.position));
    OnOver.Raise(int(heldItemId), event);
}

void UiDragItemList::Release(const PointerEvent& event) {
    // Both are read first because EmptyHand clears them. The owner therefore hears OnHandEmptied
    // before OnDropped.
    const int itemId = heldItemId;
    UiItemIcon* icon = selectedIcon;
    EmptyHand();
    if (!itemId || App::IsPaused()) return;  // the game was minimised, nobody let go of it
    // A held id means that Lift succeeded, so there is an icon to nod with.
    if (event.isDragging) OnDropped.Raise(itemId, event);
    else Nod(*icon);
}

void UiDragItemList::EmptyHand() {
    PutBack();
    if (uiProductionInfo) uiProductionInfo->GetNode().Destroy();
    // The id is 0 before anybody is told, so a listener that calls EmptyHand again causes no
    // second event. A nod or a locked item ends without one.
    if (std::exchange(heldItemId, 0)) OnHandEmptied.Raise();
}

// Twice towards its destination and back, the second time less far.
void UiDragItemList::Nod(UiItemIcon& icon) {
    constexpr float REACH = 110, LEAN = 16, SECONDS = 0.9f;
    if (!destination) return;
    // Lifts without setting heldItemId: to the owner a nod is not a drag.
    Lift(icon);
    Node* copy = dragIconRect;
    if (!copy) return;
    const Vec2 home = copy->WorldPosition(), way = destination() - home;
    // Keeps the nod from overshooting: a target 220 away gives a full 110, one 55 away gives half,
    // which ends right on it.
    const Vec2 towards = way / std::max(way.Length(), REACH);
    const auto pose = [copy, home, towards](float t) {
        // The sine's absolute value has two humps over t from 0 to 1: the first peaks at 0.25 with
        // the full reach, the second at 0.75 with 0.6 of it, 66 instead of 110.
        const float out = std::abs(std::sin(t * 2 * std::numbers::pi_v<float>)) * (t < 0.5f ? 1 : 0.6f);
        copy->SetWorldPosition(home + towards * (REACH * out));
        copy->SetTurn(-towards.x * LEAN * out);
    };
    Tweens::Value(copy, 0, 1, SECONDS, pose)
        ->SetEase(Ease::Linear)
        ->OnComplete([self = Ref<UiDragItemList>(this), copy] {
            // If something else has been lifted in the meantime, the hand is no longer this nod's
            // to empty.
            if (self && self->dragIconRect == copy) self->PutBack();
        });
}

}  // namespace Olvo
