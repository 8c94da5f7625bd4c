#include "engine/assets/ArchiveFormat.h"

#include "base/JsonType.h"

JSON_TYPE(Olvo::ArchiveIndex)
