/*
 * Counts a decoration through a helper that the receiver builds over ownDecos when the document
 * arrives.
 */
#include "rules/production/DecoListService.h"

#include "rules/Services.h"
#include "rules/userdata/CountDictinaryHelper.h"
#include "rules/userdata/UserDocuments.h"
#include "rules/userdata/UserGameDataService.h"

namespace Olvo {

namespace {

struct State {
    CountDictinaryHelper decos;
};
ServiceState<State> state;

Receives<UserData::UserData1> receive(UserData1Place::DECOS, [](UserData::UserData1& data) {
    // The pointer leads into decoList, so it is good only while that record lives; the record
    // travels beside it.
    state->decos = CountDictinaryHelper({data.decoList, &data.decoList->ownDecos}, "deco_internal_upper_limit");
});

}  // namespace

int DecoListService::CountDeco(int decoId) { return state->decos.Count(decoId); }

}  // namespace Olvo
