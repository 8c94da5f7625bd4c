/*
 * Builds the list's rows from a template when it opens and destroys them when it closes. A row's
 * click closes the list first and then sets the value, which raises OnChanged.
 */
#include "engine/ui/DropDown.h"

#include <algorithm>

#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"

namespace Olvo {

COMPONENT(DropDownRow, Component);
COMPONENT(DropDown, Selectable);

void DropDown::Awake() {
    Selectable::Awake();
    list->SetActive(false);
    Show();
}

void DropDown::OnDisable() {
    Close();
    Selectable::OnDisable();
}

void DropDown::SetOptions(std::vector<std::string> texts) {
    options = std::move(texts);
    Close();
    // With three options value 4 becomes 2; with none it becomes 0.
    value = std::clamp(value, 0, std::max(0, int(options.size()) - 1));
    Show();
}

void DropDown::SetValue(int index) {
    index = std::clamp(index, 0, std::max(0, int(options.size()) - 1));
    if (index == value) return;
    value = index;
    Show();
    OnChanged.Raise(value);
}

void DropDown::Show() { label->SetText(size_t(value) < options.size() ? options[value] : ""); }

void DropDown::Open() {
    if (IsOpen()) return;
    for (size_t i = 0; i < options.size(); i++) {
        auto* row = CopyAs<DropDownRow>(rowTemplate, rowParent);
        if (!row) return;
        row->label->SetText(options[i]);
        if (row->chosenMark) row->chosenMark->SetActive(int(i) == value);
        // Close destroys this very row, but Button runs a copy of its handlers, so `self` and `i`
        // last until the end.
        row->button->OnClick([self = Ref<DropDown>(this), i] {
            if (!self) return;
            self->Close();
            self->SetValue(int(i));
        });
    }
    list->SetActive(true);
    opened += Pointers::OnPress.Subscribe([this](Node* hit) {
        // A press on the drop-down itself must not close the list here, or the click that follows
        // would open it again.
        if (!hit || !hit->IsWithin(&GetNode())) Close();
    });
}

void DropDown::Close() {
    opened.End();
    if (!list || !IsOpen()) return;
    list->SetActive(false);
    for (Node* row : rowParent->Children()) row->Destroy();
}

}  // namespace Olvo
