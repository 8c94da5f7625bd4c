// The JSON forms of what the connection itself sends and reads.

#include "base/JsonType.h"
#include "rules/net/AbstractBatchAction.h"

JSON_TYPE(Olvo::SessionResponse)
JSON_TYPE(Olvo::MaintenanceResponse)
JSON_TYPE(Olvo::ResponseError)
JSON_TYPE(Olvo::BatchFarmUpdateApi)
JSON_TYPE(Olvo::BatchProductionUpdateApi)
JSON_TYPE(Olvo::BatchGeneralUpdateApi)
