/*
 * Keeps one constant table of reminder kinds and hands out a view of it. Each row pairs two text
 * keys with the save-data switch that turns the reminder off and a function that works out its
 * fire times when called, so the rows hold no times themselves.
 */
#include "rules/settings/ScheduleType.h"

#include "rules/Constants.h"
#include "rules/station/StationService.h"
#include "rules/work/FacilityService.h"

namespace Olvo {

std::span<const ScheduleType> ScheduleType::ScheduleList() {
    using Save = UserData::LocalSaveData;
    // Static storage keeps the returned span valid. The lambdas capture nothing, so they convert
    // to the plain function pointer of the struct.
    static constexpr ScheduleType KINDS[] = {
        {"local_notification_message_field", "local_notification_setting_field",
         &Save::fieldCompletedNotificationDisabled,
         [] { return std::vector{FacilityService::GetLastCropCompleteTime()}; }},
        {"local_notification_message_milk", "local_notification_setting_milk", &Save::milkCompletedNotificationDisabled,
         [] { return std::vector{FacilityService::GetLastSlotCompleteTime(Constants::NOTIFICATION_MILK_DECO_ID)}; }},
        {"local_notification_message_egg", "local_notification_setting_egg", &Save::eggCompletedNotificationDisabled,
         [] { return std::vector{FacilityService::GetLastSlotCompleteTime(Constants::NOTIFICATION_EGG_DECO_ID)}; }},
        {"local_notification_message_factory", "local_notification_setting_factory",
         &Save::factoryCompletedNotificationDisabled,
         [] { return std::vector{FacilityService::GetLastReservedFactoryCompleteTime()}; }},
        {"local_notification_message_train", "local_notification_setting_train",
         &Save::trainArrivedNotificationDisabled, StationService::GetTrailArrivalTimeList},
    };
    return KINDS;
}

}  // namespace Olvo
