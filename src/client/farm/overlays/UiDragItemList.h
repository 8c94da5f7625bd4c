#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class Template;
class UiButton;
class UiItemIcon;
class UiProductionInfo;
struct Sprite;

// The items that something produces, in a row of pages. An icon is pressed to read about it and dragged to use it;
// one that is only tapped nods towards where it wants to go. Its owner hears where the finger is, and decides.
class UiDragItemList : public Component, public PointerHandler {
public:
    Event<> OnPressed;
    Event<int, const PointerEvent&> OnOver;     // item id: each move of the finger that carries it
    Event<int, const PointerEvent&> OnDropped;  // item id: the finger let go of it
    Event<> OnHandEmptied;                      // in whatever way
    std::function<Vec2()> destination;          // a point of the screen's world

    void Init(int decoId) { InitAnimal(decoId, nullptr); }
    void InitAnimal(int decoId, const Sprite* newIconSprite);  // this picture in place of the items'
    void EmptyHand();                                          // nothing more is told of this drag
    void Hide();                                               // the drag goes on

    bool IsUiScroll() const { return isUiScroll; }
    UiItemIcon* GetTutorialDragIcon() const;
    float PageSize() const;
    int MaxPage() const { return maxPage; }

    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void OnPause(bool paused) override;

private:
    UiItemIcon* MakeIcon(int itemId, Node& parent) const;
    void FitTo(int count);
    void ScrollItemList(int page);
    void ShowArrows();

    void TouchSelectIcon(UiItemIcon& icon);
    void Drag(const PointerEvent& event);
    void Release(const PointerEvent& event);
    void Nod(UiItemIcon& icon);
    void Lift(UiItemIcon& icon);
    void PutBack();

    Ref<Node> scrollContents;
    Ref<UiButton> btnRight, btnLeft;
    const Template* itemIconOrigin = nullptr;
    bool isUiScroll = false;
    int maxPage = 0, currentPage = 0;
    Ref<UiItemIcon> tutorialItemIcon;
    const Sprite* iconSprite = nullptr;

    Ref<UiItemIcon> selectedIcon;  // of the row, unseen while its copy is away
    Ref<Node> dragIconRect;        // the copy
    Ref<UiProductionInfo> uiProductionInfo;
    int heldItemId = 0;  // 0 also while a locked one is read about
    FIELDS(UiDragItemList, scrollContents, btnRight, btnLeft, itemIconOrigin)
};

// Makes an arrow move to and fro, so that it is noticed.
class UiDragAreaScrollButton : public Component {
public:
    void Start() override;

private:
    int movePosX = 0;
    FIELDS(UiDragAreaScrollButton, movePosX)
};

}  // namespace Olvo
