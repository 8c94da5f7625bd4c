#pragma once
// Which clip is heard for each kind of sound: content/settings/BgmSettings.xml and SeSettings.xml.

#include <string>
#include <vector>

#include "base/Fields.h"
#include "client/sound/BgmType.h"
#include "client/sound/SeType.h"

namespace Olvo {

struct BgmSetting {
    BgmType bgmType = BgmType::NONE;
    std::string audioClip;
    FIELDS(BgmSetting, bgmType, audioClip)
};

struct BgmSettings {
    std::vector<BgmSetting> bgmSettings;
    FIELDS(BgmSettings, bgmSettings)
};

struct SeSetting {
    SeType seType = SeType::NONE;
    std::string audioClip;
    bool fadeBGM = false;       // the music steps back while it sounds
    float fadeBGMDiffTime = 0;  // seconds before its end at which the music rises again
    FIELDS(SeSetting, seType, audioClip, fadeBGM, fadeBGMDiffTime)
};

struct SeSettings {
    std::vector<SeSetting> seSettings;
    FIELDS(SeSettings, seSettings)
};

}  // namespace Olvo
