#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Template;
class UiButton;
class UiItemIcon;
class UiProductionInfo;
struct Sprite;
namespace Master {
struct Item;
}

// The items that something produces, in a row of pages. An icon is pressed to read about it and dragged to use it.
class UiDragItemList : public Component {
public:
    // What a press on an icon brought forth.
    struct SelectedData {
        const Master::Item* selectedItemData = nullptr;
        bool isSelectedUnlockIcon = false;  // still locked
        Ref<Node> dragIconRect;             // goes with the finger
        Ref<UiProductionInfo> uiProductionInfo;
    };

    void Init(int decoId) { InitAnimal(decoId, nullptr); }
    void InitAnimal(int decoId, const Sprite* newIconSprite);  // this picture in place of the items'
    SelectedData TouchSelectIcon(UiItemIcon& selectedIcon, Node& parent);

    bool IsUiScroll() const { return isUiScroll; }
    UiItemIcon* GetTutorialDragIcon() const;
    float PageSize() const;
    int MaxPage() const { return maxPage; }

private:
    void ScrollItemList(int page);
    void ShowArrows();

    Ref<Node> scrollContents;
    Ref<UiButton> btnRight, btnLeft;
    const Template* itemIconOrigin = nullptr;
    bool isUiScroll = false;
    int maxPage = 0, currentPage = 0;
    Ref<UiItemIcon> tutorialItemIcon;
    const Sprite* iconSprite = nullptr;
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
