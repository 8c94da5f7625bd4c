#pragma once

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

// One archive that the server offers.
struct Asset {
    uint32_t id = 0;   // version for the device's cache
    int32_t kind = 0;  // 1 manifest, 3 decorations, 4 profile icons, 5 costumes
    int32_t size = 0;
    Str url;
    uint32_t crc = 0;
    FIELDS(Asset, id, kind, size, url, crc)
};

}  // namespace Olvo::UserData
