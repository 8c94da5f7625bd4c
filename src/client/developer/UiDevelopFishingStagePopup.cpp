/*
 * Offers boards in a drop-down, writes the chosen one as text into an input field, and starts a
 * test game from whatever text stands there when the button is pressed. The text is the link
 * between both halves: choosing overwrites it, starting parses it again, so edits made by hand
 * count.
 */
#include "client/developer/UiDevelopFishingStagePopup.h"

#include "client/developer/BoardText.h"
#include "client/ui/BlockLayer.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "rules/fishing/FishingService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiDevelopFishingStagePopup, UiPopupBase);

// names and boards grow in step, as the option number is used directly as an index into boards.
// With a kept test board and two rows, option 0 is the kept board and option 1 the first row.
void UiDevelopFishingStagePopup::Awake() {
    std::vector<std::string> names;
    if (!FishingService::TestStage.empty()) {
        names.push_back("前回");
        boards.push_back(FishingService::TestStage);
    }
    for (const Master::NikakudoriStageData* row : MasterDataManager::NikakudoriStageData.GetValues()) {
        names.push_back(std::to_string(row->id));
        boards.emplace_back(row->data.begin(), row->data.end());
    }
    dropdown->SetOptions(std::move(names));
    subscriptions += dropdown->OnChanged.Subscribe([this](int option) { ShowBoard(option); });
    // Without this check ShowBoard would index an empty list.
    if (!boards.empty()) ShowBoard(0);
    startButton->OnClick([this] { StartStage(); });
}

void UiDevelopFishingStagePopup::ShowBoard(int option) { inputField->SetText(BoardText::Write(boards[option])); }

void UiDevelopFishingStagePopup::StartStage() {
    const BoardText::Reading reading = BoardText::Read(inputField->GetText());
    // Set even when there is no trouble, so that an earlier message disappears.
    text->SetText(reading.trouble);
    if (!reading.trouble.empty()) return;
    FishingService::StartTestGame(reading.board);
    BlockLayer::LoadFishingScene();
}

// While the field has the focus the key counts as handled and the base class is not asked.
bool UiDevelopFishingStagePopup::OnBackKeyDown() { return inputField->IsFocused() || UiPopupBase::OnBackKeyDown(); }

}  // namespace Olvo
