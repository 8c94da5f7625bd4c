#pragma once

#include <functional>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class CostumeIconList;
class UiCostumeTab;

// The wardrobe: a tab and a list for each character, both in the order of their numbers.
class CostumeTabContent : public Component {
public:
    void Init();

    // Before the list that is shown is left: a choice that is not saved is saved or dropped, as the player says.
    void Leave(std::function<void()> goOn);
    void Close(std::function<void()> closeAction);  // what was new has been seen, too

    void OnEnable() override { isReadCostume = true; }

private:
    CostumeIconList& ShownList() const;
    void SetApplyButtonInteractable();

    std::vector<Ref<UiCostumeTab>> charaTabs;
    std::vector<Ref<CostumeIconList>> charaLists;
    Ref<Button> applyButton;
    bool isReadCostume = false;
    FIELDS(CostumeTabContent, charaTabs, charaLists, applyButton)
};

}  // namespace Olvo
