#pragma once
// Shows the chosen one of several texts; a tap opens the list of all.

#include <string>
#include <vector>

#include "base/Event.h"
#include "engine/ui/Selectable.h"

namespace Olvo {

class Button;
class Template;
class Text;

class DropDownRow : public Component {
public:
    Ref<Text> label;
    Ref<Button> button;
    OptRef<Node> chosenMark;
    FIELDS(DropDownRow, label, button, chosenMark)
};

class DropDown : public Selectable {
public:
    Event<int> OnChanged;  // once for each real change, also when it is set by code

    void SetOptions(std::vector<std::string> texts);  // the chosen one keeps its number as far as there is one
    const std::vector<std::string>& Options() const { return options; }
    int Value() const { return value; }
    void SetValue(int index);
    void Open();
    void Close();
    bool IsOpen() const { return list->IsActiveSelf(); }

    void Awake() override;
    void OnDisable() override;

protected:
    void Clicked() override { IsOpen() ? Close() : Open(); }

private:
    void Show();

    Ref<Text> label;
    Ref<Node> list;  // hidden while it is closed
    Ref<Node> rowParent;
    const Template* rowTemplate = nullptr;  // a DropDownRow
    std::vector<std::string> options;
    int value = 0;
    Subscriptions opened;
    FIELDS(DropDown, label, list, rowParent, rowTemplate, options)
};

}  // namespace Olvo
