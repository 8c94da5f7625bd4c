/*
 * Runs one character as a state machine that Update polls each frame. A START state, or LINK_DECO,
 * is turned into its PROCESS state and starts a routine, which picks the next state when it is
 * done; a walk is followed by a link, a rest or a wait, and those by a walk. Started routines are
 * kept in actionCoroutineList, so that MoveEnd can break off whatever runs before a link, a
 * watering round or a reset takes over. GridPosition is the cell to return to, endGrid the target
 * of the current step, and the drawing order is mostly derived from the latter's row.
 */
#include "client/farm/characters/Character.h"

#include <algorithm>
#include <array>

#include "base/Clock.h"
#include "base/CommonUtil.h"
#include "base/DateTimeUtil.h"
#include "base/IEnumerableExtensions.h"
#include "base/Log.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/characters/RenderTextureCharacter.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/decos/ILinkDeco.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(Character, Component);

constexpr float BASE_MOVE_SPEED = 0.5f;
constexpr float FADE_TIME = 0.5f;
constexpr int64_t LINK_INTERVAL = 60000;  // ms
constexpr int LINK_PROBABILITY = 70;      // percent
constexpr float WATERING_SPEED = 500;     // units a second on the way to the next field
constexpr std::array<Cell, 4> DIRECTIONS{Cell{0, 1}, Cell{0, -1}, Cell{-1, 0}, Cell{1, 0}};
constexpr const char *IDLE = "idle_{0}", *WALK = "walk_{0}", *REST = "rest_{0}", *WATERING = "watering";

using MoveDirection = Character::MoveDirection;

// On the screen x leads to the right, y to the left.
static MoveDirection FacingOf(Cell way) {
    // No way at all, an empty Cell, counts as Left.
    return way == Cell{0, -1} || way == Cell{1, 0} ? MoveDirection::Right : MoveDirection::Left;
}

static Vec2 GridPosToCharaWorldPos(Cell cell) { return GridCalculator::GridPositonToWorldPosition(cell) - Vec2{0, 30}; }

// --- Life ----------------------------------------------------------------------------------

void Character::Init(BaseFarm& farm, int charaId, int newExpansionId) {
    Log::Plain("Character Init id:", charaId, ", expansionId:", newExpansionId);
    CharacterId = charaId;
    expansionId = newExpansionId;
    baseFarm = &farm;
    characterData = MasterDataManager::Chara.FindById(charaId);
    sortingGroup = GetNode().Add<SortingGroup>();
    // TextureCharacter must be set before Init, since a costume is put on here without a check.
    if (characterData->changeCostumeProbability > 0) SetCostumeId(GetSelectedCostumes());
    SetAnimation(MoveDirection::Right, IDLE);
    SetSortingOrder();
    MoveStart();
}

void Character::SetPosition(Cell gridPos, bool isFlip) {
    // Needs characterData, so Init must come first. A routine under way is not stopped here and
    // would go on moving the node.
    moveSpeed = characterData->walkSpeed * BASE_MOVE_SPEED;
    GridPosition = endGrid = gridPos;
    GetNode().SetPosition(GridPosToCharaWorldPos(gridPos));
    SetAnimation(isFlip ? MoveDirection::Left : MoveDirection::Right, IDLE);
}

void Character::UpdateState() {
    // The state changes before the routine starts, because its first stretch runs at once and may
    // already set another state, which must not be overwritten.
    switch (State) {
        case CharaState::MOVE_START: State = CharaState::MOVE_PROCESS; return Track(MoveProcess());
        case CharaState::REST_START: State = CharaState::REST_PROCESS; return Track(StartRest());
        case CharaState::WAIT_START: State = CharaState::WAIT_PROCESS; return Track(Wait());
        case CharaState::LINK_DECO: State = CharaState::LINK_DECO_PROCESS; return Track(DecoLink());
        default: return;
    }
}

Character::CharaState Character::GetNextState() const {
    // Whatever was done other than walking is followed by a walk, so two rests or waits don't come
    // in a row.
    if (State != CharaState::MOVE_PROCESS) return CharaState::MOVE_START;
    if (linkDeco) return CharaState::LINK_DECO;
    return CanRest() ? CharaState::REST_START : CharaState::WAIT_START;
}

// Its first stretch has run before it is tracked: what it stops there is everything else.
void Character::Track(Routine routine) {
    const RoutineHandle started = StartRoutine(std::move(routine));
    // Finished handles are dropped at each start, which keeps the list from growing.
    std::erase_if(actionCoroutineList, [](const RoutineHandle& old) { return !old.IsRunning(); });
    if (started.IsRunning()) actionCoroutineList.push_back(started);
}

void Character::StopAction() {
    // The list is emptied before the first Stop, so nothing that happens while stopping can
    // disturb the walk over it.
    const std::vector<RoutineHandle> ending = std::move(actionCoroutineList);
    actionCoroutineList.clear();
    for (RoutineHandle routine : ending) routine.Stop();
}

void Character::MoveEnd() {
    // The decoration is told first, as LinkDeco reads linkDeco, which is cleared next. Position
    // and alpha stay as they were; ResetCharacter puts those right.
    if (ILinkDeco* link = LinkDeco()) link->LinkCancel(false);
    linkDeco = nullptr;
    StopAction();
    SetAnimation(moveDirection, IDLE);
    State = CharaState::IDLE;
}

void Character::ResetPosition() {
    // Amid a step GridPosition is still the cell it left, so a broken-off step is taken back. The
    // order comes from the place on the ground, since endGrid may still point ahead.
    GetNode().SetPosition(GridPosToCharaWorldPos(GridPosition));
    MoveSortingOrder(true);
}

void Character::ResetState() {
    SetActive(true);
    // Killing the fade sets its end value, 0 for a fade out, so full alpha has to be set after it.
    KillFadeSequence();
    SetAlpha(VISIBLE);
    State = CharaState::IDLE;
}

void Character::ResetCharacter() {
    // The routines must end first, or a running step would move the node again after it was put
    // back.
    MoveEnd();
    ResetPosition();
    ResetState();
    MoveStart();
}

// --- Looks ---------------------------------------------------------------------------------

TexturePicture* Character::Quad() const { return GetNode().Child(0)->Get<TexturePicture>(); }
// Two separate reasons to hide: closing a popup doesn't bring out a character that has vanished
// into a decoration.
void Character::ShowQuad() { GetNode().Child(0)->SetActive(isShown && !isCovered); }

void Character::SetActive(bool active) {
    isShown = active;
    ShowQuad();
}

void Character::SetCovered(bool covered) {
    isCovered = covered;
    ShowQuad();
}

void Character::SetAlpha(float alpha) { Quad()->color.a = alpha; }

void Character::SetAnimation(MoveDirection newDirection, const std::string& name, std::function<void()> callback) {
    // A repeated call drops its callback too, so whoever waits for one must make sure that the
    // name or the direction changes.
    if (newDirection == moveDirection && name == animationName) return;
    moveDirection = newDirection;
    animationName = name;
    if (TextureCharacter)
        TextureCharacter->SetAnimation(newDirection == MoveDirection::Left, name, std::move(callback));
}

// Row 12 gives 124, leaving room for ten orders in each row.
void Character::SetSortingOrder() { SetSortingOrder(endGrid.Row() * 10 + 4); }
void Character::SetSortingOrder(int order) { sortingGroup->SetSorting(SortingLayer::DecoLayer, order); }

// Of those in one row the lower one on the screen stands in front.
void Character::MoveSortingOrder(bool isLink) {
    // A link or a watering walk doesn't step from cell to cell, so the row is read from where the
    // node is now.
    const Cell under = isLink ? GridCalculator::WorldPositionToGridPosition(GetNode().WorldPosition(), true) : endGrid;
    const int behind = baseFarm->CharacterMgr()->GetOrderNum(*this, under.Row());
    const bool forward = direction.Row() > 0 || direction == Cell{};
    // In row 12 with one other below it in that row, this gives 124 when going forward or
    // standing, and 129 when going to a lower row, as it is still coming from the row in front.
    SetSortingOrder(under.Row() * 10 + (forward ? 5 : 10) - behind);
}

void Character::KillFadeSequence() {
    if (fadeSequence) fadeSequence->Kill();
    fadeSequence = nullptr;
}

Routine Character::Fade(bool isFadeIn) {
    KillFadeSequence();
    const float to = isFadeIn ? VISIBLE : 0;
    fadeSequence = Tweens::Fade(Quad(), to, FADE_TIME);
    const Ref<TexturePicture> quad = Quad();
    // A fade broken off jumps to its end value, so the picture isn't left half transparent. The
    // picture may be gone by then, hence the check.
    fadeSequence->OnKill([quad, to] {
        if (quad) quad->color.a = to;
    });
    // The member can be cleared or replaced by another fade during the wait, so the routine holds
    // its own reference.
    const TweenRef fading = fadeSequence;
    co_await WaitFor(fading);
}

// --- Strolling -----------------------------------------------------------------------------

// The first of the four ways, in a fresh order, that leads anywhere, and how far.
std::pair<Cell, int> Character::GetMoveDirectionAndCount() const {
    // If this draws 3 and the way is blocked after one cell, the result is that way with a count
    // of 1.
    const int most = Random::Range(2, 4);
    for (const Cell way : IEnumerableExtensions::Shuffle(DIRECTIONS)) {
        int count = 0;
        while (count < most && GridCalculator::IsEnterTile(endGrid + way * (count + 1), *baseFarm)) count++;
        if (count > 0) return {way, count};
    }
    // Shut in on all four sides: the caller takes no step and the leg passes within a frame.
    return {Cell{}, 0};
}

Routine Character::MoveProcess() {
    const int legs = Random::Range(2, 4);
    MoveDirection facing = MoveDirection::Left;
    for (int leg = 0; leg < legs; leg++) {
        // A step that was broken off leaves endGrid ahead of the character, and the next way is
        // searched from endGrid.
        endGrid = GridPosition;
        const std::pair<Cell, int> way = GetMoveDirectionAndCount();
        direction = way.first;
        facing = FacingOf(direction);
        if (way.second > 0) SetAnimation(facing, WALK);
        for (int step = 0; step < way.second; step++) co_await MoveStep(facing);
        // MoveSortingOrder takes an empty direction for standing still.
        direction = {};
        if (DecoObject* deco = GetAutoLinkDeco()) {
            StartLinklDeco(deco);
            // StartLinklDeco has set a new state and stopped the tracked routines. Going on would
            // overwrite that state with GetNextState.
            co_return;
        }
        co_await NextFrame();
    }
    SetAnimation(facing, IDLE);
    State = GetNextState();
}

Routine Character::MoveStep(MoveDirection facing) {
    // Set before the walk, so that GetOrderNum already counts this character in the row it is
    // heading for.
    endGrid = endGrid + direction;
    const Vec2 from = GetNode().Position(), to = GridPosToCharaWorldPos(endGrid);
    if (direction.Row() > 0) SetSortingOrder();
    float t = 0;
    while (true) {
        if (animationName == IDLE) SetAnimation(facing, WALK);
        // The share of one cell that is done. A walkSpeed of 1 gives a moveSpeed of 0.5, which is
        // two seconds a cell.
        t += Clock::DeltaTime() * moveSpeed;
        GetNode().SetPosition(Lerp(from, to, std::min(t, 1.0f)));
        MoveSortingOrder(false);
        if (t >= 1) break;
        co_await NextFrame();
    }
    SetSortingOrder();
    // Only a finished step moves GridPosition on; until then ResetPosition leads back to the cell
    // before.
    GridPosition = endGrid;
}

// --- Resting, waiting, changing clothes ----------------------------------------------------

bool Character::CanRest() const {
    if (!characterData->beginning || !TextureCharacter->IsExistsAnimation(REST, moveDirection == MoveDirection::Left))
        return false;
    if (baseFarm->DecoContoroller().Mode() == FarmDecoController::FarmEventMode::DECO_MOVE) return false;
    // Counted from the end of the last rest. The date starts at 0, so the first rest needs no such
    // wait.
    if (DateTimeUtil::DeviceUnixTime() < DateTimeUtil::AddSecondsTime(lastRestDate, characterData->restIntervalSec))
        return false;
    if (!CommonUtil::IsTrueOrFalse(characterData->restProbability)) return false;
    // All four neighbouring cells must be open to walk on and free of decorations.
    return std::ranges::all_of(DIRECTIONS, [this](Cell way) {
        return GridCalculator::IsEnterTile(GridPosition + way, *baseFarm) &&
               !GridCalculator::IsDecoTile(GridPosition + way, *baseFarm);
    });
}

Routine Character::StartRest() {
    // The pose changes while the picture is faded out, here and again on getting up.
    co_await Fade(false);
    SetAnimation(moveDirection, REST);
    co_await Fade(true);
    co_await Seconds(characterData->restSec);
    co_await Fade(false);
    SetAnimation(moveDirection, IDLE);
    co_await Fade(true);
    lastRestDate = DateTimeUtil::DeviceUnixTime();
    State = GetNextState();
}

Routine Character::Wait() {
    std::vector<int> costumes = GetSelectedCostumes();
    // Without the one it wears, a change leads to a different costume; if that was the only one
    // chosen, no change takes place.
    std::erase(costumes, currentCostumeId);
    const int probability = characterData->changeCostumeProbability;
    if (probability > 0 && !costumes.empty() && CommonUtil::IsTrueOrFalse(probability)) {
        co_await Fade(false);
        SetCostumeId(costumes);
        co_await Fade(true);
    }
    co_await Seconds(Random::Range(characterData->waitMinSec, characterData->waitMaxSec));
    State = GetNextState();
}

std::vector<int> Character::GetSelectedCostumes() const { return baseFarm->Source().SelectedCostumes(CharacterId); }

void Character::SetCostumeId(const std::vector<int>& costumes) {
    if (costumes.empty()) return;
    currentCostumeId = IEnumerableExtensions::TakeRandomOne(costumes);
    // Init comes here before any animation was set.
    if (animationName.empty()) animationName = IDLE;
    Log::Plain("ChangeCostumeSpriteInstant: ", currentCostumeId);
    TextureCharacter->ChangeCostume(currentCostumeId);
    // Sent directly, because the character's own SetAnimation would return early on an unchanged
    // name and the new costume would get no animation.
    TextureCharacter->SetAnimation(moveDirection == MoveDirection::Left, animationName, nullptr);
}

void Character::ResetCostume(int newCostumeId) {
    const std::vector<int> costumes = newCostumeId ? std::vector{newCostumeId} : GetSelectedCostumes();
    // Wearing 3 with 3 and 5 chosen, it is left alone in what it does; with 5 and 7 chosen, it is
    // reset and gets one of those.
    if (std::ranges::find(costumes, currentCostumeId) != costumes.end()) return;
    ResetCharacter();
    SetCostumeId(costumes);
}

// --- Joining a decoration ------------------------------------------------------------------

ILinkDeco* Character::LinkDeco() const { return dynamic_cast<ILinkDeco*>(linkDeco.Get()); }

DecoObject* Character::GetAutoLinkDeco() const {
    FarmDecoController& controller = baseFarm->DecoContoroller();
    if (controller.Mode() == FarmDecoController::FarmEventMode::DECO_MOVE) return nullptr;
    // At least 60 seconds after the last link began, and then in 70 of 100 cases, the neighbouring
    // cells are searched; the first match in the order of DIRECTIONS wins.
    if (DateTimeUtil::DeviceUnixTime() < lastLinkDate + LINK_INTERVAL || !CommonUtil::IsTrueOrFalse(LINK_PROBABILITY))
        return nullptr;
    for (const Cell way : DIRECTIONS) {
        DecoObject* deco = controller.GetDecoFromGrid(GridPosition + way);
        const auto* link = dynamic_cast<ILinkDeco*>(deco);
        if (link && link->IsIdle() && std::ranges::count(deco->GetDecoData().linkChara, CharacterId)) return deco;
    }
    return nullptr;
}

void Character::StartLinklDeco(DecoObject* deco) {
    // MoveEnd clears both linkDeco and State, so they are set after it. UpdateState is called here
    // to take the seat at once, not in the next frame.
    MoveEnd();
    State = CharaState::LINK_DECO;
    linkDeco = deco;
    UpdateState();
}

Routine Character::DecoLink() {
    lastLinkDate = DateTimeUtil::DeviceUnixTime();
    // The way out is settled before it vanishes, so a reset during the link also puts it there.
    SetLinkEndGrid();
    LinkDeco()->SetLinkChara(this);
    co_await Fade(false);
    SetActive(false);
    const ILinkDeco::EndAction end = [this] { return EndLinkDeco(); };
    const ILinkDeco::CancelAction cancel = [this, seat = linkDeco] {
        if (linkDeco.Get() == seat.Get()) ResetCharacter();  // else it has long left
    };
    // The decoration may have gone during the fade, so it is looked up again. After this the state
    // stays LINK_DECO_PROCESS, which UpdateState passes over, until one of the two actions is
    // called.
    if (ILinkDeco* link = LinkDeco()) link->StartCharaLink(end, cancel);
    else ResetCharacter();
}

// It doesn't walk there, it appears there afterwards: right beyond the decoration's front corner.
void Character::SetLinkEndGrid() {
    const int size = linkDeco->GetGridSize();
    // A decoration of size 4 at (10, 10) gives (14, 14), with 6 passed to the search. If no cell
    // is found, it comes back where it stood.
    const Cell beyond = linkDeco->GridPosition() + Cell{size, size};
    GridPosition = GridCalculator::GetEnterGridPosition(size + 2, beyond, *baseFarm).value_or(GridPosition);
    endGrid = GridPosition;
}

Routine Character::EndLinkDeco() {
    // It must stand in its new place before the two x values are compared, so that it turns
    // towards the decoration.
    ResetPosition();
    const bool lookLeft = linkDeco && linkDeco->GetNode().WorldPosition().x < GetNode().WorldPosition().x;
    SetAnimation(lookLeft ? MoveDirection::Left : MoveDirection::Right, IDLE);
    SetActive(true);
    co_await Fade(true);
    co_await Seconds(1);
    // If this stayed set, GetNextState would send it back to the decoration after its next walk.
    linkDeco = nullptr;
    MoveStart();
}

// --- Watering ------------------------------------------------------------------------------

bool Character::CanWatering() const { return TextureCharacter && TextureCharacter->IsExistsAnimation(WATERING, true); }

// A field at (8, 8) is watered from (10, 7).
Cell Character::StandingCell(const CropDeco& cropDeco) const { return cropDeco.GridPosition() + Cell{2, -1}; }

void Character::AddWateringCrop(CropDeco* cropDeco) {
    // A field whose standing cell can't be entered is passed over without notice.
    if (!GridCalculator::IsEnterTile(StandingCell(*cropDeco), *baseFarm)) return;
    if (State == CharaState::LINK_CROP_DECO) return actionCropList.push_back(cropDeco);
    actionCropList = {cropDeco};  // without what a broken-off round has left
    Track(UpdateWatering());
}

Routine Character::UpdateWatering() {
    // This runs in the first stretch, before Track has stored this routine, so MoveEnd stops
    // everything but the round itself.
    MoveEnd();
    State = CharaState::LINK_CROP_DECO;
    // MoveEnd may just have called it out of a decoration, where its picture was switched off.
    SetActive(true);
    co_await Fade(false);
    bool isFirst = true;
    // Fields added during the round are appended to this list, so they prolong it.
    while (!actionCropList.empty()) {
        const Ref<CropDeco> next = actionCropList.front();
        co_await StartWatering(next, isFirst);
        actionCropList.erase(actionCropList.begin());
        isFirst = false;
    }
    MoveStart();
}

// It fades in at the first field and walks to the others. One that the player carries about is left out.
Routine Character::StartWatering(Ref<CropDeco> cropDeco, bool isFirst) {
    if (!cropDeco) co_return;
    if (isFirst) {
        GridPosition = endGrid = StandingCell(*cropDeco);
        ResetPosition();
        SetAnimation(MoveDirection::Left, IDLE);
        // Tracked and not awaited: it fades in while the watering already begins.
        Track(Fade(true));
    } else {
        if (cropDeco->GetSortingLayer() == SortingLayer::MoveLayer) co_return;
        co_await MoveWateringDeco(cropDeco);
        SetAnimation(moveDirection, IDLE);
    }
    if (!TextureCharacter || !TextureCharacter->IsExistsAnimation(WATERING, moveDirection == MoveDirection::Left))
        co_return;
    // Shared with the callback, which may outlive this routine if the round is broken off.
    const auto over = std::make_shared<bool>(false);
    // The idle animation set before makes the name differ, otherwise SetAnimation would drop the
    // callback and the wait would not end.
    SetAnimation(moveDirection, WATERING, [over] { *over = true; });
    while (!*over) co_await NextFrame();
}

Routine Character::MoveWateringDeco(Ref<CropDeco> cropDeco) {
    GridPosition = endGrid = StandingCell(*cropDeco);
    const Vec2 from = GetNode().Position(), to = GridPosToCharaWorldPos(GridPosition);
    SetAnimation(to.x < from.x ? MoveDirection::Left : MoveDirection::Right, WALK);
    // A straight line across whatever lies between: 750 units take 1.5 seconds. At a distance of 0
    // the loop doesn't run, so nothing is divided by 0.
    const float seconds = (to - from).Length() / WATERING_SPEED;
    for (float t = 0; t < seconds; t += Clock::DeltaTime()) {
        GetNode().SetPosition(Lerp(from, to, t / seconds));
        MoveSortingOrder(true);
        co_await NextFrame();
    }
    // The loop stops short of the exact end, and this sets it.
    ResetPosition();
    SetSortingOrder(sortingGroup->GetSortingOrder() + 1);
    // Only noted here; the caller's idle animation then turns the picture.
    moveDirection = MoveDirection::Left;
}

}  // namespace Olvo
