/*
 * Plants, shortens and harvests crops on the player's fields. A field's crop id and end time carry
 * its state: planting sets them once the cost is paid, shortening moves the end to the moment of
 * payment, and harvesting clears them after the crop has found room in the stock. These three
 * change the local record first and then report it as a batched action. In the tutorial a planted
 * crop never ripens by itself until StartTutorialCrop sets its times.
 */
#include "rules/work/FieldService.h"

#include "base/Clock.h"
#include "base/DateTimeUtil.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/net/UpdatedStatus.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/AttributionManager.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/Payments.h"
#include "rules/player/UiHandler.h"
#include "rules/tutorial/TutorialService.h"
#include "rules/work/DecoBonusService.h"
#include "rules/work/FacilityService.h"
#include "rules/work/SpecialItemService.h"

namespace Olvo {

using UserData::FacilityData;

static constexpr FilteredFacilities fields([](int type) { return type == FacilityService::TYPE_FIELD; });

static void PlantPaid(int facilityId, FacilityData& field, const Master::Item& crop,
                      const std::function<void()>& onExecute) {
    Net::Api::PlantCreateAction action;
    // This one moment serves as the start of growth, for the bonus check, for the end and in the
    // action, so they can't disagree. A crop of 200 seconds under a 10 percent bonus is ripe 180
    // seconds after it.
    action.plantedAt = Clock::DeviceNow();
    field.cropId = crop.id;
    field.cropStartTime = action.plantedAt;
    field.cropEndTime = NEVER;  // in the tutorial the script sets it
    if (!TutorialService::IsProcessing()) {
        const ProductionTime time = DecoBonusService::GetProductionTime(crop.time, action.plantedAt);
        field.cropEndTime = DateTimeUtil::AddSecondsTime(action.plantedAt, time.seconds);
        action.isDecoBonusActive = time.isDecoBonusActive;
    }
    // Called when the field already holds the crop, so the callback can read its times.
    if (onExecute) onExecute();
    action.facilityId = facilityId;
    action.itemId = crop.id;
    ApiHandler::BatchUpdate(action);
}

bool FieldService::Plant(int facilityId, int cropId, std::function<void()> onExecute) {
    const Rec<FacilityData> field = fields[facilityId];
    const Master::Item* crop = MasterDataManager::Item.FindById(cropId);
    // A ripe crop blocks the field as well, until Harvest clears its id.
    if (field.IsNull() || !crop || field->cropId > 0) return false;
    return UiHandler::ExecuteUseItemAction({crop->coinCost, {}}, UiHandler::ItemUseType::PRODUCTION,
                                           [=] { PlantPaid(facilityId, *field, *crop, onExecute); });
}

bool FieldService::Harvest(int facilityId, OptionalPosition screenPosition) {
    const Rec<FacilityData> field = fields[facilityId];
    const Master::Item* crop = field->cropId > 0 ? MasterDataManager::Item.FindById(field->cropId) : nullptr;
    if (!crop) return false;

    const int64_t now = Clock::DeviceNow();
    // The experience is that of a single crop, even if the boost below doubles the yield.
    const int xp = CoreDataService::CalcAddXp(crop->xp, now, CoreDataService::AddXPType::CROP, 0);
    const bool doubled = SpecialItemService::IsUseItem(SpecialItemService::SpecialItemId::INCREMENT_CROPS_HAVEST, now);
    const int amount = doubled ? 2 : 1;
    // Storing comes before any change to the field. Without room, the crop stays where it is and
    // can be harvested later, and no experience is given.
    if (!ItemListService::AddItem(crop->id, amount, screenPosition)) return false;

    // From here on the crop must be identified by crop->id, as the field no longer knows it.
    field->cropId = -1;
    field->cropStartTime = 0;
    field->cropEndTime = 0;
    CoreDataService::AddXp(xp, screenPosition);

    Net::Api::PlantHarvestAction action;
    action.facilityId = facilityId;
    action.itemId = crop->id;
    action.harvestedAt = now;
    action.updatedStatusRaw = UpdatedStatus::CreateItems({crop->id});
    ApiHandler::BatchUpdate(action);
    // Quests count the units gained, so a doubled harvest advances them by 2.
    AllQuestService::ProgressAcquireItem(crop->id, amount, now);
    return true;
}

bool FieldService::ShortenGrowth(int facilityId) {
    const Rec<FacilityData> field = fields[facilityId];
    const int64_t paidAt = Payments::ShortenCommon(field->cropEndTime);
    if (paidAt == 0) return false;
    // Must be reckoned before the end is overwritten below, or the difference would be 0. With an
    // end of 70000 and a payment at 10000, the price is for 60000 milliseconds.
    const int jewels = MasterDataManager::Setting.GetTimeShortenJewel(field->cropEndTime - paidAt);
    AttributionManager::SendJewelShortenCropWaitEvent(jewels);
    // Growth now ends at the moment of payment, which makes the crop ripe.
    field->cropEndTime = paidAt;
    Net::Api::PlantShortenAction action;
    action.facilityId = facilityId;
    action.shortenedAt = paidAt;
    ApiHandler::BatchUpdate(action);
    return true;
}

void FieldService::StartTutorialCrop(int facilityId, float seconds) {
    const Rec<FacilityData> field = fields[facilityId];
    // Growth starts anew from the present, whenever the crop was planted.
    field->cropStartTime = Clock::DeviceNow();
    field->cropEndTime = DateTimeUtil::AddSecondsTime(field->cropStartTime, seconds);
}

}  // namespace Olvo
