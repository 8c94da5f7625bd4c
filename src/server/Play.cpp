/*
 * Records a batch action when its type is one of AllBatchActions and its text can be read as that
 * type. Otherwise PlayAction returns false before it touches the database.
 */
#include "server/Play.h"

#include "rules/api/AllMessages.h"
#include "server/Call.h"

namespace Olvo::Server {

using namespace Net::Api;

static bool IsKnown(const BatchActionValue& action) {
    bool isKnown = false;
    AllBatchActions::ForEach([&]<class Action>() {
        if (action.type == Action().type) isKnown = !JsonUtil::ToObject<Action>(action.action).IsNull();
    });
    return isKnown;
}

bool PlayAction(Call& call, const BatchActionValue& action) {
    if (!IsKnown(action)) return false;
    call.store.database.Prepare("INSERT INTO actions(userId, type, action) VALUES(?, ?, ?)")
        .Bind(call.userId, action.type, action.action)
        .Run();
    return true;
}

}  // namespace Olvo::Server
