#include "base/JsonType.h"
#include "server/Account.h"

JSON_TYPE(Olvo::Server::OwnState)
