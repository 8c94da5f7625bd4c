#pragma once

#include <map>
#include <set>
#include <vector>

#include "base/Fields.h"
#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "client/farm/characters/RenderCharacterManager.h"
#include "engine/scene/Component.h"

namespace Olvo {

class BaseFarm;
class Character;
class CropDeco;
namespace Master {
struct Chara;
}

// Who lives on a farm.
class CharacterManager : public Component {
public:
    static inline int debugLinkCharId = 0;  // for developers: only this one joins a decoration, where it can

    Routine Init(BaseFarm* farm);

    void CharacterCreate(int charaId, int expansionId) { CharacterCreate(charaId, GetCreateGrid(), expansionId); }
    void CharacterCreate(int charaId, Cell gridPos, int expansionId);
    void RemoveCharacter(int characterId);
    Character* GetCharacter(int characterId) const;

    // Those who come with a decoration.
    void AddInitCreateCharacterList(int charaId) { initCreateCharacterSet.insert(charaId); }
    void CreateDecoCharacter(int charaId);
    void RemoveDecoCharacter(int decoId, int charaId);

    Character* GetIdleLinkCharacter(int decoId) const;  // to join a decoration that was tapped
    void AddWateringCrop(CropDeco* deco);
    Character* GetWateringCharacter() const;

    void SetCharacterActive(bool active);
    void ResetCharacterCostume(int characterId, int newCostumeId = 0);
    void SetCharacterPosition(int characterId, Cell grid, bool isFlip);
    void SetParentContainerEnable(bool enable) { parentContainer->SetActive(enable); }
    void SetPopupEventHideEnabled(bool enabled) { popupEventHideEnabled = enabled; }

    // How many others stand on this row, nearer to the viewer.
    int GetOrderNum(const Character& character, int endGridOrderNum) const;

private:
    Cell GetCreateGrid() const;
    bool LivesHere(const Master::Chara& row, int& expansionId) const;
    void ListenToPopups();
    bool IsGuest(int charaId) const;
    void UpdateEventCharacters();

    Ref<Node> parentContainer;
    RenderCharacterManager renderCharacterManager;
    std::map<int, Ref<Character>> characterDict;
    std::vector<int> wateringCharacterIds;
    std::vector<Cell> openAreaList;  // first cells of the open blocks
    bool popupEventHideEnabled = false;
    Ref<BaseFarm> baseFarm;
    std::set<int> initCreateCharacterSet;  // they come with what stands on the farm
    FIELDS(CharacterManager, parentContainer)
};

}  // namespace Olvo
