/*
 * Pairs tabs with costume lists by index, shows the list whose tab is on, and lets the apply
 * button save that list's choice. Leave and Close hold back the caller's next step until an
 * unsaved choice is settled.
 */
#include "client/popups/house/CostumeTabContent.h"

#include "client/popups/house/CostumeIconList.h"
#include "client/popups/house/UiCostumeCheckPopup.h"
#include "client/popups/house/UiCostumeTab.h"
#include "client/popups/kit/Popups.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/collections/CostumeListService.h"

namespace Olvo {

COMPONENT(CostumeTabContent, Component);

void CostumeTabContent::Init() {
    for (size_t i = 0; i < charaLists.size(); i++) {
        CostumeIconList* list = charaLists[i];
        // Character ids start at 1, so index 0 holds character 1.
        list->Init(int(i) + 1, [this] { SetApplyButtonInteractable(); });
        list->GetNode().SetActive(i == 0);
        charaTabs[i]->SetCharacter(list->GetFace(), list->HasNew());
        subscriptions += charaTabs[i]->OnChanged.Subscribe([list](bool isOn) { list->GetNode().SetActive(isOn); });
    }
    charaTabs[0]->SetOnQuietly(true);
    applyButton->OnClick([this] { ShownList().UpdateCostume(nullptr); });
    SetApplyButtonInteractable();
}

CostumeIconList& CostumeTabContent::ShownList() const {
    // The search skips tab 0, which is the fallback, so a list is returned even while no tab is
    // on.
    for (size_t i = 1; i < charaTabs.size(); i++)
        if (charaTabs[i]->IsOn()) return *charaLists[i];
    return *charaLists[0];
}

void CostumeTabContent::SetApplyButtonInteractable() { applyButton->SetInteractable(ShownList().IsNewSelected()); }

void CostumeTabContent::Leave(std::function<void()> goOn) {
    // A Ref, because the question may still be open when the list is gone; then neither answer
    // does anything.
    const Ref<CostumeIconList> list = &ShownList();
    if (!list->IsNewSelected()) return goOn();
    const auto keep = [list, goOn] {
        // goOn travels with the save and runs after it is accepted, not at the tap.
        if (list) list->UpdateCostume(goOn);
    };
    const auto drop = [list, goOn] {
        if (!list) return;
        list->ResetSelectCostume();
        goOn();
    };
    Popups::Show<UiCostumeCheckPopup>(keep, drop);
}

void CostumeTabContent::Close(std::function<void()> closeAction) {
    if (isReadCostume) CostumeListService::DeleteNewIcon();
    Leave(std::move(closeAction));
}

}  // namespace Olvo
