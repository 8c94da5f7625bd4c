/*
 * Two separate records: LocalSaveData holds the account, language, notification choices and
 * volumes, DevelopSettingData the server choice and switches for development. Their defaults
 * describe a device without an account.
 */
#pragma once
// What is stored on the device itself.

#include "base/Types.h"
#include "rules/master/Lang.h"

namespace Olvo::UserData {

struct LocalSaveData {
    int32_t userId = 0;  // 0: no account yet
    Str uuid;
    Lang lang = Lang::JA;
    // These flags say disabled, so the default false leaves the five notifications on.
    bool fieldCompletedNotificationDisabled = false;
    bool milkCompletedNotificationDisabled = false;
    bool eggCompletedNotificationDisabled = false;
    bool factoryCompletedNotificationDisabled = false;
    bool trainArrivedNotificationDisabled = false;
    float bgmVolume = 1;
    float seVolume = 1;
    int64_t noticeLastAccessed = 0;
    int64_t noticeLastModified = 0;
    FIELDS(LocalSaveData, userId, uuid, lang, fieldCompletedNotificationDisabled, milkCompletedNotificationDisabled,
           eggCompletedNotificationDisabled, factoryCompletedNotificationDisabled, trainArrivedNotificationDisabled,
           bgmVolume, seVolume, noticeLastAccessed, noticeLastModified)
};

enum class ServerType { STAGE = 0, DEV = 1, INPUT = 2 };
// Repeats the enumerators by name, so a new server type has to be added to both lists.
ENUM_NAMES(ServerType, STAGE, DEV, INPUT)

struct DevelopSettingData {
    using ServerType = UserData::ServerType;

    // Only INPUT takes its address from host; STAGE and DEV do not use it.
    ServerType serverType = ServerType::STAGE;
    Str host;  // for INPUT
    int32_t apiSleepSec = 0;
    bool networkTraceLogEnabled = false;
    bool logEnabled = false;
    bool useLocalAb = false;
    FIELDS(DevelopSettingData, serverType, host, apiSleepSec, networkTraceLogEnabled, logEnabled, useLocalAb)
};

}  // namespace Olvo::UserData
