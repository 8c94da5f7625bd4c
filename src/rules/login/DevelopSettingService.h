#pragma once
// Switches for developers. A build without their tools keeps the defaults and applies nothing.

#include <string>

#include "rules/records/DeviceRecords.h"

namespace Olvo {

class DevelopSettingService {
public:
    static void Init();                        // the defaults again
    static void Load(bool defaultLogEnabled);  // the stored ones, applied
    static void UpdateData();                  // applies them
    static const UserData::DevelopSettingData& Get();
    static UserData::DevelopSettingData InUse();  // as things are, whoever has set them; a host with its port

    enum class Result { REFUSED, SAVED, RESTART_NEEDED };  // refused: the delay is no number, or the host no host

    // Another server clears what is stored on the device first: its accounts are others.
    static Result Save(UserData::ServerType serverType, const std::string& serverUrl, const std::string& sleepSec,
                       bool networkLogEnabled, bool logEnabled, bool useLocalAb);
};

}  // namespace Olvo
