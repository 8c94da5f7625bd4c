#pragma once

#include <functional>

#include "base/Fields.h"
#include "base/Types.h"
#include "client/ui/ScrollContent.h"

namespace Olvo {

class Image;
class UiScrollList;
class UiText;

// The costumes of one character: those that it wears, and the choice that is not saved yet.
class CostumeIconList : public Component {
public:
    void Init(int characterId, std::function<void()> onCostumeSelect);

    void SelectCostume(int costumeId);  // in or out; with none left the everyday one comes in
    bool IsNewSelected() const { return newSelectedList != selectedList; }
    void ResetSelectCostume();
    void UpdateCostume(std::function<void()> onExcuted);  // saves the choice; then the character changes
    bool HasNew() const;
    const Sprite* GetFace() const { return face; }  // for its tab

private:
    void ShowCharacter(bool hasChoice);
    void Refresh();

    const Template* iconButtonBase = nullptr;
    Ref<UiScrollList> scrollList;
    Ref<Image> portrait, strangerFace;
    Ref<Node> stranger, moreNote, choiceNote;
    Ref<UiText> nameText;
    const Sprite* face = nullptr;
    int characterId = 0;
    List<int32_t> selectedList, newSelectedList;
    std::function<void()> OnCostumeSelect;
    FIELDS(CostumeIconList, iconButtonBase, scrollList, portrait, strangerFace, stranger, moreNote, choiceNote,
           nameText)
};

struct CostumeIconButtonData : ScrollContent {
    int costumeId = 0;
    bool check = false;     // in the choice
    bool selected = false;  // worn
    bool isNew = false;
};

class CostumeIconButton : public ScrollContentObj {
public:
    void Awake() override;

private:
    void ChangeContent(ScrollContent& content) override;

    Ref<Image> costumeImage;
    Ref<UiText> costumeText;
    Ref<Node> checkImage, newImage, wornImage;
    int costumeId = 0;
    FIELDS(CostumeIconButton, costumeImage, costumeText, checkImage, newImage, wornImage)
};

}  // namespace Olvo
