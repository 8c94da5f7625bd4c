/*
 * Builds one character's costume rows from what the player owns and keeps two id lists, the worn
 * set and the edited choice. A tap on a row edits the choice, UpdateCostume hands it to
 * CostumeListService, and the worn set follows once that call reports back. Refresh copies both
 * lists into the rows' flags and then notifies the owner through OnCostumeSelect, so that it can
 * react to an unsaved choice.
 */
#include "client/popups/house/CostumeIconList.h"

#include <algorithm>

#include "client/assets/SpriteManager.h"
#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/popups/collections/CharaBookPopup.h"
#include "client/ui/UiScrollList.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/collections/CharaBookService.h"
#include "rules/collections/CostumeListService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CostumeIconList, Component);
COMPONENT(CostumeIconButton, ScrollContentObj);

// Expects a list that has not been filled yet, as the worn ids are appended to selectedList
// without clearing it first.
void CostumeIconList::Init(int newCharacterId, std::function<void()> onCostumeSelect) {
    characterId = newCharacterId;

    std::vector<std::shared_ptr<CostumeIconButtonData>> rows;
    for (const Master::Costume* costume : CostumeListService::GetOwnCharacterCostume(characterId)) {
        CostumeIconButtonData& row = *rows.emplace_back(std::make_shared<CostumeIconButtonData>());
        row.costumeId = costume->id;
        row.check = row.selected = CostumeListService::IsSelected(costume->id);
        row.isNew = CostumeListService::IsNew(costume->id);
        if (row.selected) selectedList.push_back(costume->id);
    }
    newSelectedList = selectedList;
    scrollList->Init(iconButtonBase);
    scrollList->AddContent(rows);
    OnCostumeSelect = std::move(onCostumeSelect);
    // A single costume leaves nothing to choose, so a choice starts at two rows.
    ShowCharacter(rows.size() > 1);
}

// Who has not moved in stays a stranger, as in the book, unless the player has won something for them to wear.
void CostumeIconList::ShowCharacter(bool hasChoice) {
    const auto& pages = MasterDataManager::CharaBook.GetValues();
    const auto found = std::ranges::find(pages, characterId, &Master::CharaBook::charaId);
    const Master::CharaBook* page = found == pages.end() ? nullptr : *found;
    const bool isKnown = !page || hasChoice || CharaBookService::IsUnLocked(*page);

    nameText->SetText(isKnown ? MasterDataManager::Localize.GetTalkCharaName(characterId)
                              : CharaBookPopup::UNKNOWN_NAME);
    if (page && isKnown) portrait->SetSprite(CharaBookPopup::GetPageSprite(page->id));
    // A missing page makes isKnown true, so the branch that reads page->id runs only with a page
    // at hand.
    face = isKnown ? SpriteManager::GetCommonCharacterIconSprite(characterId)
                   : CharaBookPopup::GetThumbSprite(page->id, false);
    strangerFace->SetSprite(face);
    portrait->GetNode().SetActive(page && isKnown);
    scrollList->GetNode().SetActive(isKnown);
    stranger->SetActive(!isKnown);
    moreNote->SetActive(isKnown && !hasChoice);
    choiceNote->SetActive(hasChoice);
}

bool CostumeIconList::HasNew() const {
    return std::ranges::any_of(scrollList->GetScrollContents<CostumeIconButtonData>(), &CostumeIconButtonData::isNew);
}

void CostumeIconList::SelectCostume(int costumeId) {
    // erase returns how many it removed; 0 means the id was not in the choice, so it goes in. With
    // {5} chosen, a tap on 7 gives {5, 7}, and a second tap gives {5} again.
    if (std::erase(newSelectedList, costumeId) == 0) newSelectedList.push_back(costumeId);
    const Master::Costume* everyday = MasterDataManager::Costume.GetDefaultCostumeByCharaId(characterId);
    // A tap on the everyday costume when it is the sole choice therefore takes it out and puts it
    // straight back.
    if (newSelectedList.empty() && everyday) newSelectedList.push_back(everyday->id);
    Refresh();
}

void CostumeIconList::ResetSelectCostume() {
    if (!IsNewSelected()) return;
    newSelectedList = selectedList;
    Refresh();
}

void CostumeIconList::UpdateCostume(std::function<void()> onExcuted) {
    int added = 0;  // the player wants to see this one, even when the old one stays among the chosen
    // With {5} worn and {5, 7, 9} chosen, added ends as 9, the last new one; a choice that merely
    // drops costumes leaves it 0.
    for (int costumeId : newSelectedList)
        if (!selectedList.Has(costumeId)) added = costumeId;
    const auto onAccepted = [self = Ref<CostumeIconList>(this), id = characterId, chosen = newSelectedList, added,
                             onExcuted] {
        // Comes before the check on self, so the character on the farm changes even if this list
        // is gone by then.
        if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->CharacterMgr()->ResetCharacterCostume(id, added);
        if (!self) return;
        // Takes the ids as they were sent; a tap made while the save was under way is overwritten.
        self->selectedList = self->newSelectedList = chosen;
        self->Refresh();
        if (onExcuted) onExcuted();
    };
    CostumeListService::SetCostume(characterId, newSelectedList, onAccepted);
}

void CostumeIconList::Refresh() {
    for (CostumeIconButtonData* row : scrollList->GetScrollContents<CostumeIconButtonData>()) {
        row->check = newSelectedList.Has(row->costumeId);
        row->selected = selectedList.Has(row->costumeId);
    }
    scrollList->RefreshContentsRect();
    // Called without a check, so Init must have been given a callable.
    OnCostumeSelect();
}

void CostumeIconButton::Awake() {
    // Reads costumeId at the moment of the tap, so this one handler follows whichever row
    // ChangeContent put in last.
    Get<Button>()->OnClick([this] { GetNode().GetAbove<CostumeIconList>()->SelectCostume(costumeId); });
}

void CostumeIconButton::ChangeContent(ScrollContent& content) {
    const auto& row = static_cast<CostumeIconButtonData&>(content);
    costumeId = row.costumeId;
    costumeImage->SetSprite(SpriteManager::GetCostumeSprite(costumeId));
    costumeText->SetText(MasterDataManager::Localize.GetCostumeName(costumeId));
    checkImage->SetActive(row.check);
    newImage->SetActive(row.isNew);
    wornImage->SetActive(row.selected);
}

}  // namespace Olvo
