/*
 * Ties the archive index and the manifest to JSON conversion.
 */
#include "engine/assets/ArchiveFormat.h"

#include "base/JsonType.h"

JSON_TYPE(Olvo::ArchiveIndex)
JSON_TYPE(Olvo::ArchiveManifest)
