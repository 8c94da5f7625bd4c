/*
 * Keeps the characters of one farm, filed by id in characterDict. Init collects the open land,
 * creates those who live here over several frames, and then follows the visitor event, whose
 * guests UpdateEventCharacters adds and removes. Decorations bring and take their own characters
 * through CreateDecoCharacter and RemoveDecoCharacter. Requests to join a decoration or water a
 * field are given to a character drawn at random among the suitable ones, and open popups cover
 * them all.
 */
#include "client/farm/characters/CharacterManager.h"

#include <algorithm>

#include "base/IEnumerableExtensions.h"
#include "base/Log.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/ExpansionArea.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/FarmManager.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/characters/Character.h"
#include "client/farm/decos/CropDeco.h"
#include "client/popups/kit/Popups.h"
#include "engine/App.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Constants.h"
#include "rules/decos/FarmService.h"
#include "rules/events/VisitorEventService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(CharacterManager, Component);

constexpr int SET_POS_RETRY_COUNT = 5;

// --- Start ---------------------------------------------------------------------------------

Routine CharacterManager::Init(BaseFarm* farm) {
    baseFarm = farm;
    popupEventHideEnabled = true;
    renderCharacterManager.Init(MasterDataManager::Chara.GetCount(), parentContainer);
    ListenToPopups();
    subscriptions += App::OnCameras.Subscribe([this] {
        // Only the farm that is current gets the farm camera; for another one null is passed.
        renderCharacterManager.CaptureFor(baseFarm == FarmManager::GetFarm() ? FarmManager::FarmCamera() : nullptr);
    });
    co_await NextFrame();

    // One entry for each open area, its first cell. GetCreateGrid draws from this list, so it must
    // be filled before anyone is created.
    for (int x = 0; x < Constants::FARM_GRID_COUNT; x += ExpansionArea::GRID_SIZE)
        for (int y = 0; y < Constants::FARM_GRID_COUNT; y += ExpansionArea::GRID_SIZE)
            if (baseFarm->IsExpandedGrid({x, y})) openAreaList.push_back({x, y});

    for (const Master::Chara* row : MasterDataManager::Chara.GetValues()) {
        // LivesHere writes this only for a character tied to an expansion; for the others the 0
        // stands.
        int expansionId = 0;
        if (!LivesHere(*row, expansionId)) continue;
        CharacterCreate(row->id, expansionId);
        co_await NextFrame();
    }

    subscriptions += VisitorEventService::OnEventStart.Subscribe([this](int) { UpdateEventCharacters(); });
    subscriptions += VisitorEventService::OnEventEnd.Subscribe([this] { UpdateEventCharacters(); });
    subscriptions += VisitorEventService::OnSyncEnd.Subscribe([this] { UpdateEventCharacters(); });
    // Creating the others took several frames, in which the event may have changed before anyone
    // listened. This call catches up.
    UpdateEventCharacters();
}

bool CharacterManager::LivesHere(const Master::Chara& row, int& expansionId) const {
    // The order of the checks counts: during the tutorial a character with deco set stays away
    // even if beginning is set, and beginning outweighs eventOnly.
    if (row.deco && TutorialService::IsProcessing()) return false;
    if (row.beginning) return true;
    if (row.eventOnly) return IsGuest(row.id);
    if (row.deco) return initCreateCharacterSet.contains(row.id);
    const Master::Expansion* area = MasterDataManager::Expansion.FindByCharaId(row.id);
    expansionId = area ? area->id : 0;
    return area && baseFarm->Source().IsExpanded(area->id);
}

void CharacterManager::ListenToPopups() {
    PopupManager* popups = Popups::Stack();
    if (!popups) return;
    subscriptions += popups->OnPopupShown.Subscribe([this](UiPopupBase&) {
        if (popupEventHideEnabled) SetCharacterActive(false);
    });
    subscriptions += popups->OnAllHidden.Subscribe([this](bool empty) {
        // On a visited farm they come back even when the event reports that it is not empty.
        if (popupEventHideEnabled && (empty || baseFarm->IsVisited())) SetCharacterActive(true);
    });
}

// Somewhere on open land; where that is crowded, at one of the fields.
Cell CharacterManager::GetCreateGrid() const {
    for (int i = 0; i < SET_POS_RETRY_COUNT; i++) {
        // The area at (16, 8) with an offset of (3, 1) gives (19, 9). A cell that can't be entered
        // costs one of the five tries.
        const Cell cell =
            IEnumerableExtensions::TakeRandomOne(openAreaList) + Cell{Random::Range(0, 4), Random::Range(0, 4)};
        if (GridCalculator::IsEnterTile(cell, *baseFarm)) return cell;
    }
    const CropDeco* crop = IEnumerableExtensions::TakeRandomOne(baseFarm->DecoContoroller().GetCropList());
    // These last resorts are not checked for being free to enter.
    return crop ? crop->GridPosition() : IEnumerableExtensions::TakeRandomOne(openAreaList);
}

// --- They come and go ----------------------------------------------------------------------

void CharacterManager::CharacterCreate(int charaId, Cell gridPos, int expansionId) {
    Character* character = renderCharacterManager.CreateRenderCharacter(charaId);
    if (!character) return Log::Warning("no template of character ", charaId);
    character->GetNode().SetParent(&GetNode());
    // Init loads the row of master data that SetPosition reads, so it has to come first.
    character->Init(*baseFarm, charaId, expansionId);
    character->SetPosition(gridPos, false);
    characterDict[charaId] = character;
    // Noted once at creation; GetWateringCharacter draws from these ids alone.
    if (character->CanWatering()) wateringCharacterIds.push_back(charaId);
    character->GetNode().SetBranchLayer(GetNode().Layer());
}

void CharacterManager::RemoveCharacter(int characterId) {
    Character* character = GetCharacter(characterId);
    // An unknown id is no error, so UpdateEventCharacters can call this for guests who were not
    // there.
    if (!character) return;
    // Gives up its seat at a decoration while the node still exists.
    character->MoveEnd();
    characterDict.erase(characterId);
    std::erase(wateringCharacterIds, characterId);
    character->GetNode().Destroy();
    renderCharacterManager.RemoveCharacter(characterId);
}

Character* CharacterManager::GetCharacter(int characterId) const {
    const auto found = characterDict.find(characterId);
    return found == characterDict.end() ? nullptr : found->second.Get();
}

void CharacterManager::CreateDecoCharacter(int charaId) {
    // A second decoration with the same character brings no second one.
    if (charaId != 0 && !GetCharacter(charaId)) CharacterCreate(charaId, 0);
}

void CharacterManager::RemoveDecoCharacter(int decoId, int charaId) {
    // The count must already be without the decoration that was taken away: if one of two is left,
    // the character stays.
    if (charaId != 0 && FarmService::CountFarmDeco(decoId) <= 0) RemoveCharacter(charaId);
}

// Guests stay with the player alone, from joining the visitor event to its end.
bool CharacterManager::IsGuest(int charaId) const {
    return !baseFarm->IsVisited() && VisitorEventService::IsStatedEvent() &&
           std::ranges::count(VisitorEventService::GetEventCharacters(), charaId) > 0;
}

void CharacterManager::UpdateEventCharacters() {
    // Compares who should be here with who is, so it can be called at any time and repeated
    // without effect.
    for (const Master::Chara* row : MasterDataManager::Chara.GetValues()) {
        if (!row->eventOnly || row->beginning) continue;
        if (!IsGuest(row->id)) RemoveCharacter(row->id);
        else if (!GetCharacter(row->id)) CharacterCreate(row->id, 0);
    }
}

// --- What they are asked to do -------------------------------------------------------------

Character* CharacterManager::GetIdleLinkCharacter(int decoId) const {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(decoId);
    if (!deco) return nullptr;
    std::vector<Character*> free;
    // With linkChara 3, 7 and 9, a debugLinkCharId of 7 leaves only 7 to choose from, while 5 is
    // ignored.
    const bool isChosen = debugLinkCharId > 0 && std::ranges::count(deco->linkChara, debugLinkCharId) > 0;
    for (const int id : deco->linkChara) {
        if (isChosen && id != debugLinkCharId) continue;
        // CanLink rules out those who are joining a decoration or watering already.
        if (Character* character = GetCharacter(id); character && character->CanLink()) free.push_back(character);
    }
    return IEnumerableExtensions::TakeRandomOne(free);
}

Character* CharacterManager::GetWateringCharacter() const {
    return GetCharacter(IEnumerableExtensions::TakeRandomOne(wateringCharacterIds));
}

void CharacterManager::AddWateringCrop(CropDeco* deco) {
    // Drawn anew for each field, so two fields may go to two characters; one that is already on
    // its round appends the field to it.
    if (Character* character = GetWateringCharacter()) character->AddWateringCrop(deco);
}

void CharacterManager::SetCharacterActive(bool active) {
    // Sets only the covered flag, so those hidden inside a decoration stay hidden when the popups
    // close.
    for (const auto& [id, character] : characterDict)
        if (character) character->SetCovered(!active);
}

void CharacterManager::ResetCharacterCostume(int characterId, int newCostumeId) {
    if (Character* character = GetCharacter(characterId)) character->ResetCostume(newCostumeId);
}

void CharacterManager::SetCharacterPosition(int characterId, Cell grid, bool isFlip) {
    Character* character = GetCharacter(characterId);
    if (!character) return Log::Warning("no character ", characterId, " on the farm");
    character->SetPosition(grid, isFlip);
    character->SetSortingOrder();
    // Comes last: it stops a step still under way, which would pull the character off, and puts it
    // on the cell that SetPosition has just stored.
    character->ResetCharacter();
}

int CharacterManager::GetOrderNum(const Character& character, int row) const {
    const float y = character.GetNode().WorldPosition().y;
    return int(std::ranges::count_if(characterDict, [&](const auto& entry) {
        // With three in a row at y 100, 80 and 60, the results are 2, 1 and 0. MoveSortingOrder
        // subtracts them, so the highest on the screen is drawn furthest back; at equal y neither
        // counts the other.
        const Character* other = entry.second;
        return other && other != &character && other->GetOrderNum() == row && other->GetNode().WorldPosition().y < y;
    }));
}

}  // namespace Olvo
