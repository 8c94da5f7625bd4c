// The end of the first play.

#include "rules/api/StoryMessages.h"
#include "server/Call.h"
#include "server/farms/Farms.h"

namespace Olvo::Server {

using namespace Net::Api;

static SessionResponse EndTutorial(Call& call, const StoriesInit& request) {
    Farms::FinishTutorial(call.Mine(), request.initAt);
    return {};
}

static Answers tutorialCalls([](Calls& calls) { calls.On(EndTutorial); });

}  // namespace Olvo::Server
