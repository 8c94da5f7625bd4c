/*
 * Asks the API server for one number and keeps it in file-wide variables for the getters. They can
 * be called at any time: IsLoaded tells a 0 that was received from one that only means no answer
 * yet.
 */
#include "rules/login/TitleIdLoadService.h"

#include "base/Http.h"
#include "base/Json.h"
#include "base/Log.h"
#include "rules/api/AccountMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static bool isLoaded = false;
static int titleId = 0;

bool TitleIdLoadService::IsLoaded() { return isLoaded; }
int TitleIdLoadService::GetTitleId() { return titleId; }

Routine TitleIdLoadService::LoadTitleId() {
    const std::string path = MasterDataManager::Setting.GetStrValue("title_id_path");
    Http::Request request{Http::Method::GET, UrlListManager::ApiServer() + path};
    const auto transfer = Http::Send(request);
    co_await WaitFor(transfer);
    // Starts with the transfer's own error; parsing can put its reason there instead. A body is
    // parsed only with status 200.
    std::string why = transfer->Error();
    const auto reply = transfer->Status() == 200
                           ? JsonUtil::ToObject<Net::Api::TitleIDShowApiResponse>(transfer->Text(), &why)
                           : nullptr;
    if (reply.IsNull()) {
        Log::Warning("no title id: ", transfer->Status(), " ", why);
        co_return;
    }
    // Reached only with a readable reply, so a later failure leaves an earlier number in place.
    titleId = reply->titleId;
    isLoaded = true;
}

}  // namespace Olvo
