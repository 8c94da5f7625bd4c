#include "base/JsonType.h"
#include "server/Account.h"

JSON_TYPE(Olvo::Server::OwnState)
JSON_TYPE(Olvo::Server::WeekState)
