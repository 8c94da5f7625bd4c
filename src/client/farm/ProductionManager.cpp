/*
 * Keeps a copy of each house's production data and compares it with what the services say. Slots
 * that have ended and vanished from the fresh data are shown on the house and raised as an event.
 * Update looks for ended slots, while orders and service updates cause a reading of their own. On
 * a visited farm the data comes from the fetched records, and nothing is reported.
 */
#include "client/farm/ProductionManager.h"

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "base/Log.h"
#include "client/farm/BaseFarm.h"
#include "client/farm/decos/FacilityDeco.h"
#include "rules/work/AnimalProductionService.h"
#include "rules/work/ReservedProductionService.h"

namespace Olvo {

using Slot = Rec<UserData::FacilitySlotData>;

// An item id of 0 marks an idle slot; a slot that ends at this very moment is finished.
static bool IsFinished(const Slot& slot, int64_t now) { return slot->itemId > 0 && slot->endTime <= now; }

ProductionManager::ProductionManager(const BaseFarm& farm) : farm(farm) {
    // The callback holds this manager's address, so the manager has to stay where it was built.
    updates = FacilityService::OnFacilitiesUpdated.Subscribe([this] { RefleshReservedSlot(); });
}

// --- The houses ----------------------------------------------------------------------------

void ProductionManager::Read(House& house) {
    if (farm.IsVisited()) {
        // Only slots still running are kept and the showcase stays empty, so a visited house shows
        // no finished items. A slot that ends later drops out at the next reading.
        house.data = {};
        for (const Slot& slot : farm.Source().GetFacility(house.facilityId)->slots)
            if (slot->endTime > DateTimeUtil::DeviceUnixTime()) house.data.slots.push_back(slot);
        return;
    }
    house.data = house.isFactory ? ReservedProductionService::GetData(house.facilityId)
                                 : AnimalProductionService::GetData(house.facilityId);
}

void ProductionManager::AddFacilityDeco(FacilityDeco& deco) {
    const int id = deco.FacilityId();
    // One entry for each facility id; a second call changes nothing, even with another deco.
    if (std::ranges::find(houses, id, &House::facilityId) != houses.end()) return;
    House house{id, &deco, FacilityService::GetFacilityType(id) == FacilityService::TYPE_RESERVED, {}};
    Read(house);
    // What already waits in the showcase goes straight to the house without the event, as it was
    // not completed just now. Zeros are empty places.
    std::vector<int> waiting(house.data.showcaseItems.begin(), house.data.showcaseItems.end());
    std::erase(waiting, 0);
    deco.AddCompleteItem(waiting);
    // A factory goes in before the first hut, a hut at the end: with factories A and B and hut C,
    // a new factory D gives A, B, D, C.
    const auto place = house.isFactory ? std::ranges::find(houses, false, &House::isFactory) : houses.end();
    houses.insert(place, std::move(house));
}

// Any operation of the services may have moved finished slots into the showcase: those that are gone are reported.
void ProductionManager::ReadAndReport(House& house) {
    // Copied first, because Read replaces the slots this is compared with.
    const List<Slot> before = house.data.slots;
    Read(house);
    const int64_t now = DateTimeUtil::DeviceUnixTime();
    std::vector<int> items;
    // Both must hold: ended by the device clock, and gone from the new data. With an end of 5000
    // and a clock of 5200, a slot still listed is not reported yet.
    for (const Slot& slot : before)
        if (IsFinished(slot, now) && !house.data.slots.Has(slot)) items.push_back(slot->itemId);
    FacilityDeco* deco = house.deco;
    // The data is already renewed here; only the report is left out.
    if (items.empty() || farm.IsVisited() || !deco) return;
    std::string ids;
    for (const int id : items) ids += TextOf(ids.empty() ? "" : ", ", id);
    Log::Plain("CompletedItem ", house.facilityId, " ", ids);
    deco->AddCompleteItem(items);
    // Raised last: a listener may add a house, which can move the vector's contents and leave the
    // reference to this one invalid.
    OnCompletedProduction.Raise(*deco, items);
}

void ProductionManager::Refresh(const FacilityDeco& deco) {
    const auto house = std::ranges::find(houses, deco.FacilityId(), &House::facilityId);
    if (house != houses.end()) ReadAndReport(*house);
}

void ProductionManager::RefleshReservedSlot() {
    // Goes by index because listeners may add houses. A new factory lands behind the current one,
    // so the loop still reaches it.
    for (size_t i = 0; i < houses.size(); i++)
        if (houses[i].isFactory) ReadAndReport(houses[i]);
}

void ProductionManager::Update() {
    const int64_t now = DateTimeUtil::DeviceUnixTime();
    const auto isFinished = [now](const Slot& slot) { return IsFinished(slot, now); };
    // Services are asked only for houses with an ended slot. A factory added meanwhile pushes the
    // huts one place on, so a hut may be checked twice but none is skipped.
    for (size_t i = 0; i < houses.size(); i++)  // a listener may add one
        if (std::ranges::any_of(houses[i].data.slots, isFinished)) ReadAndReport(houses[i]);
}

// --- What they do now ----------------------------------------------------------------------

const ProductionManager::ProductionData& ProductionManager::GetProductionData(int facilityId) const {
    // Gives the returned reference something lasting to point at. A reference to a real house
    // holds only until houses are added.
    static const ProductionData NONE;
    const auto house = std::ranges::find(houses, facilityId, &House::facilityId);
    return house == houses.end() ? NONE : house->data;
}

Slot ProductionManager::GetSlotData(int facilityId, int index) const {
    const List<Slot>& slots = GetProductionData(facilityId).slots;
    return index >= 0 && index < int(slots.size()) ? slots[size_t(index)] : Slot();
}

bool ProductionManager::IsProduction(const FacilityDeco& deco) const {
    // A finished slot counts too, as long as it is still listed.
    return std::ranges::any_of(GetProductionData(deco.FacilityId()).slots,
                               [](const Slot& slot) { return slot->itemId > 0; });
}

void ProductionManager::GetProgressAndTimeLeft(int facilityId, int index, float& progress, float& timeLeft) const {
    const Slot slot = GetSlotData(facilityId, index);
    const int64_t whole = slot->endTime - slot->startTime, passed = DateTimeUtil::DeviceUnixTime() - slot->startTime;
    // The slot must exist. From 1000 to 5000 at time 2000, progress is 0.25 and 3000 remain; at
    // 6000 progress stays 1, but the time left is -1000. A slot without length counts as complete.
    progress = whole > 0 ? std::clamp(float(double(passed) / double(whole)), 0.0f, 1.0f) : 1;
    timeLeft = float(whole - passed);
}

// --- Orders --------------------------------------------------------------------------------

void ProductionManager::StartReservedProduction(FacilityDeco& deco, int itemId, std::function<void()> onExecuted) {
    // The answer may come after the house has left the scene, so the callback holds a Ref and
    // tests it; then onExecuted is not called either.
    const Ref<FacilityDeco> house = &deco;
    ReservedProductionService::Start(deco.FacilityId(), itemId, [this, house, onExecuted](const Slot&) {
        if (!house) return;
        Refresh(*house);
        if (onExecuted) onExecuted();
    });
}

void ProductionManager::StartAnimalProduction(FacilityDeco& deco, int itemId, int index,
                                              std::function<void()> onExecuted) {
    const Ref<FacilityDeco> house = &deco;
    AnimalProductionService::Start(deco.FacilityId(), itemId, index, [this, house, onExecuted](const Slot&) {
        if (!house) return;
        // Refreshed before the caller is told, so that it finds the new slot in the data.
        Refresh(*house);
        if (onExecuted) onExecuted();
    });
}

bool ProductionManager::ShortenReservedProduction(FacilityDeco& deco) {
    const bool shortened = ReservedProductionService::Shorten(deco.FacilityId());
    // Reading again at once reports the item if shortening has ended its slot; a refused request
    // leaves the data alone.
    if (shortened) Refresh(deco);
    return shortened;
}

bool ProductionManager::ShortenAnimalProduction(FacilityDeco& deco, int index) {
    const bool shortened = AnimalProductionService::Shorten(deco.FacilityId(), index);
    if (shortened) Refresh(deco);
    return shortened;
}

bool ProductionManager::ExpandReservedSlot(FacilityDeco& deco, std::function<void()> onApiSuccess) {
    // Nothing is read again here; the data held for the house changes with its next reading.
    return ReservedProductionService::AddSlot(deco.FacilityId(), std::move(onApiSuccess));
}

bool ProductionManager::ExpandAnimalSlot(FacilityDeco& deco, std::function<void()> onExecuted) {
    return AnimalProductionService::AddSlot(deco.FacilityId(), std::move(onExecuted));
}

}  // namespace Olvo
