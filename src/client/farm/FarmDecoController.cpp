/*
 * Keeps the decorations and closed land of one farm, finds what a cell or a point on the screen
 * hits, and carries out placing, moving and storing. Init builds everything over several frames
 * and then connects the touches, which go to whichever FarmEvent SetMode created last. MoveDeco is
 * the object in the hand; placingDeco, placedDeco and isBuyPlacing carry a series of copies from
 * one to the next. Both lists have a cell index that must be forgotten whenever the list changes.
 */
#include "client/farm/FarmDecoController.h"

#include <algorithm>
#include <climits>
#include <cstdlib>

#include "base/CommonUtil.h"
#include "base/Log.h"
#include "client/assets/AssetBundleManager.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/CameraController.h"
#include "client/farm/ExpansionArea.h"
#include "client/farm/FarmEvent.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmSource.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/GridCalculator.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/TouchManager.h"
#include "client/farm/decos/CropDeco.h"
#include "client/farm/decos/FacilityDeco.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/popups/kit/Popups.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Outline.h"
#include "engine/scene/Template.h"
#include "rules/decos/DecoPopupService.h"
#include "rules/decos/FarmService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

FarmDecoController::FarmDecoController(BaseFarm& farm) : baseFarm(&farm) {}
FarmDecoController::~FarmDecoController() = default;

// --- Built ---------------------------------------------------------------------------------

Routine FarmDecoController::Init(int backgroundImageNo) {
    // The layers come first, because BuildDeco and BuildArea hang their copies on them.
    decoLayer = baseFarm->GetNode().FindBelow("DecoLayer");
    groundLayer = baseFarm->GetNode().FindBelow("GroundLayer");
    co_await NextFrame();

    std::vector<std::function<void()>> building;
    for (const Rec<UserData::TileData>& tile : baseFarm->Source().Tiles())
        building.push_back([this, tile] { BuildDeco(*tile); });
    co_await CommonUtil::DoHeavyActions(std::move(building));
    co_await NextFrame();

    std::vector<std::function<void()>> opening;
    for (const Master::Expansion* row : baseFarm->Source().GetUnexpandedList())
        opening.push_back([this, row, backgroundImageNo] { BuildArea(*row, backgroundImageNo); });
    co_await CommonUtil::DoHeavyActions(std::move(opening));

    // Touches are connected after everything is built. There is no wait before SetMode, so the
    // listeners have a farmEvent to pass to by the time the next frame brings a touch.
    InitTouchEvent();
    SetMode(baseFarm->IsVisited() ? FarmEventMode::SHOW_OTHER_FARM : FarmEventMode::NORMAL);
}

Node* FarmDecoController::LayerOf(int layer) const {
    return FarmUtil::GetSortingLayer(layer) == SortingLayer::DecoLayer ? decoLayer : groundLayer;
}

// A tile that the game's data doesn't know is left out.
DecoObject* FarmDecoController::BuildDeco(const UserData::TileData& tile) {
    const Master::Deco* deco = MasterDataManager::Deco.FindById(tile.decoId);
    if (!deco) return nullptr;
    if (const Cell cell{tile.x, tile.y}; cell != GridCalculator::GridClamp(cell, 1)) {
        Log::Warning("decoration ", tile.decoId, " stands outside the farm");
        return nullptr;
    }
    // A decoration with a facility type depends on its facility's record, so without one it is
    // left out like an unknown tile.
    if (deco->facilityType != 0 && !baseFarm->Source().GetFacility(tile.facilityId)) {
        Log::Warning("no record of facility ", tile.facilityId);
        return nullptr;
    }
    DecoObject* made = CopyAs<DecoObject>(AssetBundleManager::GetDecoPrefab(tile.decoId), LayerOf(deco->layer));
    if (!made) {
        Log::Warning("no template of decoration ", tile.decoId);
        return nullptr;
    }
    made->Init(tile);
    AddDeco(made);
    return made;
}

void FarmDecoController::BuildArea(const Master::Expansion& row, int backgroundImageNo) {
    ExpansionArea* area = CopyAs<ExpansionArea>(AssetBundleManager::GetExpansionPrefab(), groundLayer);
    if (!area) return;
    area->Init(row, backgroundImageNo);
    expansionAreaList.push_back(area);
    // BuildArea fills the list over several frames; a lookup in between would fill the index
    // without the later areas.
    areaCells.Forget();
}

// --- What stands where ---------------------------------------------------------------------

DecoObject* FarmDecoController::GetDecoFromGrid(Cell cell) { return decoCells.At(cell, decoList); }
ExpansionArea* FarmDecoController::GetExpansionAreaFromGrid(Cell cell) { return areaCells.At(cell, expansionAreaList); }

// The index reads GetTempGridPos when it is filled, so a decoration that changes its cell makes it
// stale although the list stays the same.
void FarmDecoController::CellsChanged() { decoCells.Forget(); }

void FarmDecoController::AddDeco(DecoObject* deco) {
    decoList.push_back(deco);
    decoCells.Forget();
}

void FarmDecoController::RemoveDeco(DecoObject* deco) {
    // Erasing shifts the later entries. With three decorations the last is stored as place 3;
    // after one is removed, that place would point past the end of the list, hence the Forget.
    std::erase_if(decoList, [deco](const Ref<DecoObject>& known) { return known.Get() == deco; });
    decoCells.Forget();
}

std::vector<CropDeco*> FarmDecoController::GetCropList() const {
    std::vector<CropDeco*> crops;
    for (const Ref<DecoObject>& deco : decoList)
        if (auto* crop = dynamic_cast<CropDeco*>(deco.Get())) crops.push_back(crop);
    return crops;
}

DecoObject* FarmDecoController::GetFacilityDeco(int decoId) const {
    const auto found = std::ranges::find_if(
        decoList, [decoId](const Ref<DecoObject>& deco) { return deco && deco->DecoId() == decoId; });
    return found == decoList.end() ? nullptr : found->Get();
}

// With no fields on the farm this is true, and so are the two below: all_of and none_of hold for
// an empty list.
bool FarmDecoController::IsCropHarvest() const { return std::ranges::all_of(GetCropList(), &CropDeco::CanHarvest); }
bool FarmDecoController::IsCropHarvestEnd() const { return std::ranges::none_of(GetCropList(), &CropDeco::CanHarvest); }
bool FarmDecoController::IsCropPlantEnd() const { return std::ranges::none_of(GetCropList(), &CropDeco::CanPlant); }

void FarmDecoController::RemoveExpansionArea(ExpansionArea* area) {
    // Leaves the list before its node is destroyed, so ResetExpansionArea doesn't meet it.
    std::erase_if(expansionAreaList, [area](const Ref<ExpansionArea>& known) { return known.Get() == area; });
    areaCells.Forget();
    area->GetNode().Destroy();
}

void FarmDecoController::ResetExpansionArea() {
    for (const Ref<ExpansionArea>& area : expansionAreaList) area->InitSignboard();
}

void FarmDecoController::SetBackgroundImageNo(int backgroundNo) {
    for (const Ref<ExpansionArea>& area : expansionAreaList) area->ChangeContent(backgroundNo);
}

// --- Touches -------------------------------------------------------------------------------

void FarmDecoController::SetMode(FarmEventMode newMode) {
    // Remembers a single step back. Each call overwrites it, so EndDecoMove has to read it before
    // it changes the mode again.
    beforeMode = mode;
    mode = newMode;
    // Scrolling at the edge belongs to the gesture of the old mode and would otherwise go on in
    // the new one.
    if (CameraController* camera = baseFarm->CameraCtrl()) camera->SetIsCameraScroll(false);
    farmEvent = FarmEvent::Create(newMode, *baseFarm);
}

void FarmDecoController::InitTouchEvent() {
    using Type = TouchManager::EventType;
    TouchManager* touches = FarmManager::TouchMgr();
    const auto category =
        baseFarm->IsVisited() ? TouchManager::Category::OTHER_FARM : TouchManager::Category::PLAYER_FARM;
    // Looks up farmEvent at each touch instead of binding one object, so listeners are added once
    // and outlast every change of mode.
    const auto listen = [&](Type type, void (FarmEvent::*handler)(PointerEvent&), int maxTapCount) {
        const auto pass = [this, handler](PointerEvent& event) {
            const std::shared_ptr<FarmEvent> now = farmEvent;  // it may be replaced meanwhile
            ((*now).*handler)(event);
        };
        touches->AddActionData(type, {category, pass, maxTapCount});
    };
    // Added ahead of the listener for OnPointerDown, so that SelectObject is already set for the
    // handler if actions of one type run in the order of adding.
    touches->AddActionData(
        Type::PointerDown,
        {category, [this](PointerEvent& event) { SelectObject = GetTouchObject(event.position); }, 1});
    listen(Type::PointerDown, &FarmEvent::OnPointerDown, 1);
    listen(Type::PointerClick, &FarmEvent::OnPointerClick, 1);
    listen(Type::PointerUpdate, &FarmEvent::OnPointerUpdate, 1);
    listen(Type::PointerUp, &FarmEvent::OnPointerUp, 1);
    listen(Type::BeginDrag, &FarmEvent::OnBeginDrag, 2);
    listen(Type::Drag, &FarmEvent::OnDrag, 1);
    listen(Type::LongTapStart, &FarmEvent::OnLongTapStart, 1);
    listen(Type::LongTapUpdate, &FarmEvent::OnLongTapUpdate, 1);
    listen(Type::LongTapEnd, &FarmEvent::OnLongTapEnd, 1);
    listen(Type::LongTapCancel, &FarmEvent::OnLongTapCancel, 2);
}

std::vector<Outline*> FarmDecoController::GetHitColliders(Vec2 screenPos, uint32_t mask) const {
    std::vector<Outline*> hits;
    if (const Camera* camera = FarmManager::FarmCamera()) Outline::At(camera->ToWorld(screenPos), mask, hits);
    return hits;
}

std::vector<FarmTouchObject*> FarmDecoController::GetRayHitCollidersObjects(Vec2 screenPos) const {
    const int layer = baseFarm->IsVisited() ? LayerName::OtherFarm : LayerName::FarmDeco;
    std::vector<FarmTouchObject*> objects;
    // Several outlines may belong to one object, which then appears more than once; outlines
    // without a touch object above them are dropped.
    for (const Outline* hit : GetHitColliders(screenPos, LayerName::MaskOf(layer)))
        if (auto* object = hit->GetNode().GetAbove<FarmTouchObject>()) objects.push_back(object);
    // The highest sorting order comes first, and equal ones keep the order of the hits. FirstOf
    // relies on this to find the one in front.
    std::ranges::stable_sort(objects, std::greater(), &FarmTouchObject::sortingOrder);
    return objects;
}

bool FarmDecoController::IsTouchMoveDeco(Vec2 screenPos) {
    const auto hits = GetHitColliders(screenPos, LayerName::MaskOf(LayerName::FarmDeco));
    return std::ranges::any_of(
        hits, [this](const Outline* hit) { return hit->GetNode().GetAbove<DecoObject>() == MoveDeco; });
}

template <class T>
static T* FirstOf(const std::vector<FarmTouchObject*>& objects) {
    for (FarmTouchObject* object : objects)
        if (auto* found = dynamic_cast<T*>(object)) return found;
    return nullptr;
}

DecoObject* FarmDecoController::GetFrontDeco(Vec2 screenPos) const {
    const int layer = baseFarm->IsVisited() ? LayerName::OtherFarm : LayerName::FarmDeco;
    DecoObject* front = nullptr;
    // Height is compared first, sorting order second. Starting at STANDING rules out outlines
    // whose height ranks below it. Of two standing ones with orders 12 and 30 the second wins, and
    // on a tie the later hit does.
    std::pair best{FarmTouchObject::Height::STANDING, INT_MIN};
    for (const Outline* hit : GetHitColliders(screenPos, LayerName::MaskOf(layer))) {
        auto* deco = hit->GetNode().GetAbove<DecoObject>();
        if (!deco) continue;
        const std::pair rank{deco->HeightOf(*hit), deco->sortingOrder()};
        if (rank < best) continue;
        best = rank;
        front = deco;
    }
    return front;
}

FarmTouchObject* FarmDecoController::GetTouchObject(Vec2 screenPos) {
    // While something is in the hand, other decorations must not catch the touch, so the question
    // goes straight to GetSweptObject.
    DecoObject* front = MoveDeco ? nullptr : GetFrontDeco(screenPos);
    return front ? front : GetSweptObject(screenPos);
}

FarmTouchObject* FarmDecoController::GetSweptObject(Vec2 screenPos) {
    const Cell cell = baseFarm->CameraCtrl()->GetTouchGrid(screenPos, false);
    // During a move the answer is the object in the hand or nothing. Both its tiles and its
    // picture count, so it can be grabbed by a part that rises above its cells.
    if (MoveDeco) return MoveDeco->IsTouchTile(cell) || IsTouchMoveDeco(screenPos) ? MoveDeco.Get() : nullptr;
    // From here the order is the rule: decorations come before closed land, and within each kind
    // the cell under the finger comes before the outlines. Other touch objects get what is left.
    if (DecoObject* deco = GetDecoFromGrid(cell)) return deco;
    const std::vector<FarmTouchObject*> hits = GetRayHitCollidersObjects(screenPos);
    if (DecoObject* deco = FirstOf<DecoObject>(hits)) return deco;
    if (ExpansionArea* area = GetExpansionAreaFromGrid(cell)) return area;
    if (ExpansionArea* area = FirstOf<ExpansionArea>(hits)) return area;
    return FirstOf<FarmTouchObject>(hits);
}

// --- Placing something new -----------------------------------------------------------------

void FarmDecoController::PlacingDecoObject(const PlacingDeco& placing, Cell gridPos) {
    // An unfinished move is settled first, since MoveDeco and placingDeco have room for one.
    // Clearing placedDeco then starts a new series.
    CancelDecoMove();
    placedDeco = nullptr;
    // Nothing in store and no facility waiting means that each copy is bought, so ContinuePlacing
    // goes on without counting.
    isBuyPlacing = placing.unusedNum == 0 && !placing.facility;
    CreateDecoObject(placing, gridPos);
}

bool FarmDecoController::HasPlacedCopy() const { return bool(placedDeco); }

void FarmDecoController::CreateDecoObject(const PlacingDeco& placing, Cell gridPos) {
    // The copy is made before placingDeco is replaced, so an argument that belongs to the old one
    // can still be read. The member keeps it alive for the pointer given to StartDecoMove.
    auto kept = std::make_unique<PlacingDeco>(placing);
    DecoObject* made =
        CopyAs<DecoObject>(AssetBundleManager::GetDecoPrefab(kept->deco->id), LayerOf(kept->deco->layer));
    placingDeco = std::move(kept);
    if (!made) return Log::Warning("no template of decoration ", placingDeco->deco->id);
    made->Placing(*placingDeco, gridPos);
    // Joins the list before it has a place on the farm, so CancelDecoMove must take it out again.
    AddDeco(made);
    MoveDeco = made;
    StartDecoMove(true, placingDeco.get());
}

// --- Moving --------------------------------------------------------------------------------

static void ShowGridLines(bool on) {
    if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->SetGridLineActive(on);
}

void FarmDecoController::StartDecoMove(bool isNew, const PlacingDeco* placing) {
    ShowGridLines(true);
    // Stores the mode that is being left, by which EndDecoMove knows whether to return to editing.
    // MoveDeco must be set before this method is called.
    SetMode(FarmEventMode::DECO_MOVE);
    MoveDeco->StartMove();
    if (FarmUi* ui = FarmUi::Instance()) ui->CreateDecoMoveUi(*MoveDeco, isNew, placing);
    OnDecoMoveEvent.Raise();
}

void FarmDecoController::FlipMoveDeco() {
    if (MoveDeco) MoveDeco->ChengeFlip();
}

void FarmDecoController::CancelDecoMove() {
    DecoObject* deco = MoveDeco;
    if (!deco) return;
    // A decoration with a tile goes back to where it stood; a new one has no such place and leaves
    // the list.
    if (deco->IsSetParentTile()) {
        deco->CancelMove();
    } else {
        RemoveDeco(deco);
        deco->StoreDeco();
    }
    EndDecoMove();
}

bool FarmDecoController::Cancel() {
    // False means that there was nothing to close, so the caller can use the request for something
    // else.
    if (!FarmUi::Instance() || !FarmUi::Instance()->GetUiObject()) return false;
    if (MoveDeco) CancelDecoMove();
    else Reset();
    return true;
}

void FarmDecoController::Reset() {
    ShowGridLines(false);
    if (FarmUi* ui = FarmUi::Instance()) ui->DestroyUiObject();
    // Leaves placingDeco and placedDeco alone, because Placed calls this between two copies of a
    // series.
    MoveDeco = nullptr;
    SetMode(FarmEventMode::NORMAL);
}

void FarmDecoController::EndDecoMove() {
    // Read before Reset, which overwrites it: from editing into a move it is EDIT_FARM, after
    // Reset it is DECO_MOVE.
    const bool wasEditing = beforeMode == FarmEventMode::EDIT_FARM;
    Reset();
    if (wasEditing && FarmUi::Instance()) FarmUi::Instance()->CreateEditFarmUi();
}

// The button learns of a new place a frame late, and another finger may press it meanwhile.
void FarmDecoController::ConfirmDecoPosition() {
    DecoObject* deco = MoveDeco;
    if (!deco) return;
    if (!deco->IsSetParentTile()) return ConfirmNew();
    // The first cell is the one on record, the second the one under the hand. Without room there
    // the method returns and the object stays in the hand.
    const Cell from = deco->GridPosition(), to = deco->GetTempGridPos();
    if (!FarmService::HasRoomToMove(from.x, from.y, to.x, to.y)) return;
    FarmService::Move(from.x, from.y, to.x, to.y, deco->IsFlip());
    placingDeco = nullptr;
    deco->EndMove();
    EndDecoMove();
}

// Until it is paid for, it stays in the hand.
void FarmDecoController::ConfirmNew() {
    const Ref<DecoObject> deco = MoveDeco;
    const Cell cell = deco->GetTempGridPos();
    if (!FarmService::HasRoom(deco->DecoId(), cell.x, cell.y)) return;
    // May run much later, so it tests what is left: without the farm it does nothing, with the
    // object still there it finishes the placing, and otherwise it builds the paid decoration from
    // its tile.
    const auto onPlaced = [this, farm = baseFarm, deco](const auto& tile, const auto&) {
        if (!farm) return;
        if (deco && !deco->IsDestroyed()) Placed(*deco, *tile);
        else BuildPaidDeco(*tile);
    };
    // True means that the request is under way and onPlaced will finish it. False is a refusal:
    // the player is told and the new object is put away.
    if (FarmService::Add(cell.x, cell.y, deco->DecoId(), deco->IsFlip(), onPlaced)) return;
    Popups::Tell("common_upper_limit_error_deco");
    CancelDecoMove();
}

// The move was ended, by a popup or the back key, while the payment or the server's answer was awaited.
void FarmDecoController::BuildPaidDeco(const UserData::TileData& tile) {
    // Leaves MoveDeco and the mode untouched, since the player may be moving something else by
    // now.
    DecoObject* deco = BuildDeco(tile);
    if (!deco) return;
    deco->CreateEffect();
    deco->CreatePairCharacter();
}

void FarmDecoController::Placed(DecoObject& deco, const UserData::TileData& tile) {
    deco.CreateEffect();
    // With its tile the object counts as standing on the farm, so a later cancel puts it back
    // instead of storing it.
    deco.SetParentTileData(tile);
    deco.EndMove();
    deco.CreatePairCharacter();
    if (auto* facility = dynamic_cast<FacilityDeco*>(&deco)) facility->InitBuildState();
    // Empties the hand before ContinuePlacing fills it again. The editing screen isn't reopened
    // here, unlike after EndDecoMove.
    Reset();
    if (!TutorialService::IsProcessing()) ContinuePlacing(deco);
}

void FarmDecoController::ContinuePlacing(DecoObject& confirmDeco) {
    if (!placingDeco) return;
    // Looks for another unused facility of the same kind; finding none ends a series that isn't
    // bought.
    if (placingDeco->facility) placingDeco->facility = DecoPopupService::GetUnusedFacility(placingDeco->deco->id);
    if (placingDeco->unusedNum > 0) placingDeco->unusedNum--;
    // With 3 in store, the first placing leaves 2 and the second 1, and each brings another copy;
    // the third leaves 0 and ends the series. CreateDecoObject is called directly because
    // PlacingDecoObject would forget placedDeco and decide anew about buying.
    if (isBuyPlacing || placingDeco->unusedNum > 0 || placingDeco->facility)
        return CreateDecoObject(PlacingDeco(*placingDeco), SetContinueMoveDecoPosition(confirmDeco));
    placingDeco = nullptr;
    placedDeco = nullptr;
    isBuyPlacing = false;
}

void FarmDecoController::StoreDeco() {
    DecoObject* deco = MoveDeco;
    if (!deco || !deco->IsSetParentTile()) return;
    // The cell on record, not the one it was dragged to, since the service knows the tile by that.
    // The icon's starting point is also taken before the object is put away.
    const Cell cell = deco->GridPosition();
    FarmService::Remove(cell.x, cell.y, FarmUtil::IconPosition(deco->GetNode().WorldPosition()));
    RemoveDeco(deco);
    deco->StoreDeco();
    EndDecoMove();
}

// The copy after the next goes on in the line of the last two; the first one goes towards the middle of the view.
Cell FarmDecoController::SetContinueMoveDecoPosition(DecoObject& confirmDeco) {
    Cell cell = confirmDeco.GridPosition();
    int step = confirmDeco.GetGridSize();
    Cell base = placedDeco ? placedDeco->GridPosition() : Cell{};
    // Without an earlier copy, or with one more than a step away, there is no line to follow. The
    // middle of the view becomes the base, and the negative step leads towards it by at most 2
    // cells.
    if (!placedDeco || std::abs(base.x - cell.x) + std::abs(base.y - cell.y) > step) {
        base = GridCalculator::WorldPositionToGridPosition(baseFarm->CameraCtrl()->CameraFollowPos(), true);
        step = -std::min(step, 2);
    }
    const Cell way = cell - base;
    // Moves along the longer axis; a tie goes to y. With size 2, copies at (10, 10) and (12, 10)
    // lead to (14, 10). A first copy of size 3 at (20, 10), with the view's middle at (14, 12),
    // leads to (18, 10).
    if (std::abs(way.y) < std::abs(way.x)) cell.x += way.x < 0 ? -step : step;
    else cell.y += way.y < 0 ? -step : step;
    // Set after the base was read, so the next call compares with this copy.
    placedDeco = &confirmDeco;
    return cell;
}

}  // namespace Olvo
