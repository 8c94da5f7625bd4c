#pragma once
// What belongs to this device and not to the player's state on the server: the account it logs in with, the language,
// switches and volumes. Every change is written at once.

#include <functional>
#include <string>

#include "base/Routine.h"
#include "rules/records/DeviceRecords.h"

namespace Olvo {

class LocalSaveDataService {
public:
    // At start-up; also starts the display language and loads the packed tables.
    static bool Load();  // false: the packed tables can't be read
    static void ClearAllData();
    static Lang GetInitialLang();

    static int GetUserId();  // 0: no account yet
    static const Str& GetUuid();
    static void SetUserId(int userId, const Str& uuid);
    static void ClearUserId() { SetUserId(0, nullptr); }

    // Gives the account up once the old save is kept in a file; not when that can't be written.
    static Routine BeginAnew();

    // Over when all is on the disk, or has failed to get there a second time.
    static Routine WaitUntilSaved();
    static bool IsSaved();

    static void SetLang(Lang lang);
    static float GetBgmVolume();
    static void SetBgmVolume(float volume);
    static float GetSeVolume();
    static void SetSeVolume(float volume);

    // Switches of the five local notifications: named by the field that is stored, true = on.
    using Switch = bool UserData::LocalSaveData::*;
    static bool IsNotificationEnabled(Switch disabled);
    static void SetNotificationEnabled(Switch disabled, bool enabled);

    // --- The notice page: see NoticeSiteService
    static void ForgetFutureNotice();  // a visit while the clock was ahead
    static bool NeedsShowNoticeSite();
    static Routine RequestLastModified(std::function<void(bool modified)> modified);
    static Routine UpdateNoticeDataOnAccessed(bool modified);  // runs once the page is on screen
};

}  // namespace Olvo
