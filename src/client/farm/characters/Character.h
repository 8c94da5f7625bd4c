#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Routine.h"
#include "client/farm/Cell.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

namespace Olvo {

class BaseFarm;
class CropDeco;
class DecoObject;
class ILinkDeco;
class RenderTextureCharacter;
class SortingGroup;
class TexturePicture;
namespace Master {
struct Chara;
}

// A neighbour who lives on the farm: strolls, rests, changes clothes, joins decorations and waters fields.
class Character : public Component {
public:
    enum class CharaState {
        IDLE = 0,
        MOVE_START = 1,
        MOVE_PROCESS = 2,
        REST_START = 3,
        REST_PROCESS = 4,
        WAIT_START = 5,
        WAIT_PROCESS = 6,
        LINK_DECO = 7,
        LINK_DECO_PROCESS = 8,
        LINK_CROP_DECO = 9,
    };
    enum class MoveDirection { Right = 0, Left = 1 };
    static constexpr float VISIBLE = 1;  // alpha

    Ref<RenderTextureCharacter> TextureCharacter;
    Cell GridPosition;  // where it stands, or will stand again
    int CharacterId = 0;
    CharaState State = CharaState::IDLE;

    void Init(BaseFarm& farm, int charaId, int newExpansionId);
    void SetPosition(Cell gridPos, bool isFlip);
    void AddWateringCrop(CropDeco* cropDeco);
    void ResetCostume(int newCostumeId = 0);  // into this one; else only out of one that is no longer chosen
    void ResetCharacter();
    void MoveEnd();  // stops whatever it does, and gives up its seat

    bool CanLink() const { return State <= CharaState::WAIT_PROCESS; }
    bool CanWatering() const;
    int GetOrderNum() const { return endGrid.Row(); }

    // Also called by decorations that it joins.
    void StartLinklDeco(DecoObject* deco);
    void SetAnimation(MoveDirection newDirection, const std::string& name, std::function<void()> callback = nullptr);
    void SetSortingOrder();
    void SetSortingOrder(int order);
    void SetActive(bool active);    // its picture only
    void SetCovered(bool covered);  // not shown, whatever it does, while a popup is open
    void SetAlpha(float alpha);

    void Update() override { UpdateState(); }

private:
    void UpdateState();
    CharaState GetNextState() const;
    void Track(Routine routine);
    void StopAction();
    void MoveStart() { State = CharaState::MOVE_START; }
    void ResetPosition();
    void ResetState();

    Routine MoveProcess();
    Routine MoveStep(MoveDirection facing);
    std::pair<Cell, int> GetMoveDirectionAndCount() const;
    void MoveSortingOrder(bool isLink);

    bool CanRest() const;
    Routine StartRest();
    Routine Wait();

    std::vector<int> GetSelectedCostumes() const;
    void SetCostumeId(const std::vector<int>& costumes);

    ILinkDeco* LinkDeco() const;
    DecoObject* GetAutoLinkDeco() const;
    Routine DecoLink();
    void SetLinkEndGrid();
    Routine EndLinkDeco();

    Cell StandingCell(const CropDeco& cropDeco) const;
    Routine UpdateWatering();
    Routine StartWatering(Ref<CropDeco> cropDeco, bool isFirst);
    Routine MoveWateringDeco(Ref<CropDeco> cropDeco);

    Routine Fade(bool isFadeIn);
    void KillFadeSequence();
    TexturePicture* Quad() const;
    void ShowQuad();

    Ref<BaseFarm> baseFarm;
    Ref<SortingGroup> sortingGroup;
    const Master::Chara* characterData = nullptr;
    std::vector<RoutineHandle> actionCoroutineList;
    TweenRef fadeSequence;
    Cell direction;  // of the step that it takes
    MoveDirection moveDirection = MoveDirection::Right;
    std::string animationName;
    float moveSpeed = 0;                        // cells a second
    Cell endGrid;                               // where the step leads
    std::vector<Ref<CropDeco>> actionCropList;  // still to be watered
    Ref<DecoObject> linkDeco;
    int64_t lastLinkDate = 0, lastRestDate = 0;
    bool isShown = true, isCovered = false;
    int currentCostumeId = 0;
    int expansionId = 0;  // the land that brought it
};

}  // namespace Olvo
