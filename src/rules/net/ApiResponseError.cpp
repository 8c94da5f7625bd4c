/*
 * Chooses what the player is told about a failed call. Judge tests the response in a fixed order
 * and stops at the first match, so moving a test changes which message wins. Create puts this
 * behind a check for calls without a reply, and empties the NetworkManager's queues once there is
 * an error. Text looks up the chosen key only when it is asked for.
 */
#include "rules/net/ApiResponseError.h"

#include <algorithm>

#include "base/Format.h"
#include "base/Url.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/Api.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/ServerResourceVersionChecker.h"
#include "rules/net/StoreError.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

static constexpr int SPECIAL_KELO_ERROR_CODE[] = {1001, 2001, 3001, 8001};
static constexpr int SPECIAL_HTTP_ERROR[] = {408, 504};
static constexpr int OUTDATED = 406;

static bool Contains(std::span<const int> codes, int code) {
    return std::find(codes.begin(), codes.end(), code) != codes.end();
}

// An address that is not a web page becomes a null string, so the popup gets no page to open.
static Str ToPage(const Str& url) { return Url::IsWeb(url) ? url : Str(); }

static const char* KeyOfStoreError(StoreError error) {
    switch (error) {
        case StoreError::NO_ROOM: return "save_error_no_room";
        case StoreError::IN_USE: return "save_error_in_use";
        case StoreError::DAMAGED: return "save_error_damaged";
        case StoreError::SET_BACK: return "save_set_back";
    }
    // Codes that are no store error, 0 among them, end here, and Judge goes on to its next test.
    return nullptr;
}

// The player gets to read it, so it is no more than a plain name.
static std::string FileNamedIn(const ApiResponse& response) {
    constexpr size_t LONGEST = 40;
    const std::string name = response.responseError.IsNull() ? Str() : response.responseError->message;
    // "farm-2.json" passes; "../Farm" does not, because of the slash and the capital. An unfit or
    // overlong name becomes empty, which callers treat as no name at all.
    const bool isPlain = name.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-") == std::string::npos;
    return isPlain && name.size() <= LONGEST ? name : "";
}

static std::optional<ApiResponseError> Judge(const ApiResponse& response, bool skipServerResourceUpdated) {
    if (response.isNetworkError) return ApiResponseError{"net_error_connection"};
    // Comes before the general store keys, which know SET_BACK too but have no place for the
    // file's name.
    if (StoreError(response.headerErrorCode) == StoreError::SET_BACK && !FileNamedIn(response).empty())
        return ApiResponseError{"save_set_back_and_kept", nullptr, FileNamedIn(response)};
    // Store errors are judged before success, so even a reply with status 200 is reported when its
    // header carries one.
    if (const char* key = KeyOfStoreError(StoreError(response.headerErrorCode))) return ApiResponseError{key};
    // Also ahead of the success test: a good reply counts as an error when the server's data has
    // moved on, unless the caller deals with that itself, as NetworkManagerHandler does.
    if (!skipServerResourceUpdated && ServerResourceVersionChecker::IsUpdated(response))
        return ApiResponseError{"net_error_data_update"};
    if (response.IsSuccess()) return std::nullopt;
    if (!response.exception.empty()) return ApiResponseError{"net_error_parse_error"};
    // Header code 2001, for example, gives the key "net_error_special_2001".
    if (Contains(SPECIAL_KELO_ERROR_CODE, response.headerErrorCode))
        return ApiResponseError{Format("net_error_special_{0}", response.headerErrorCode)};

    const std::string httpKey = Format("net_error_http_{0}", response.httpStatus);
    if (const Rec<MaintenanceResponse>& maintenance = response.maintenanceResponse; !maintenance.IsNull())
        return ApiResponseError{maintenance->firstRelease ? "net_error_before_first_release" : httpKey,
                                ToPage(maintenance->maintenanceUrl)};
    if (response.httpStatus == OUTDATED) {
        const std::string page = MasterDataManager::Localize.GetText("url_app_store_android");
        return ApiResponseError{httpKey, ToPage(UrlListManager::ToCurrentSite(page))};
    }
    if (Contains(SPECIAL_HTTP_ERROR, response.httpStatus)) return ApiResponseError{httpKey};
    // What is left gets the general text; a plain status 500 ends here.
    return ApiResponseError{"net_error_response_error"};
}

std::string ApiResponseError::Text() const {
    const auto& texts = MasterDataManager::Localize;
    return file.empty() ? texts.GetText(messageKey) : texts.GetText(messageKey, file);
}

std::optional<ApiResponseError> ApiResponseError::Create(const ApiCall& api, bool skipServerResourceUpdated) {
    // Calls cancelled by ClearAll stop here, so one failure does not bring a further message for
    // each call that was waiting behind it.
    if (api.isCancel || !api.apiResponse) return std::nullopt;
    std::optional<ApiResponseError> error = Judge(*api.apiResponse, skipServerResourceUpdated);
    if (error && !ApiConstants::DEBUG_DISABLE_NETWORKMANAGER_CLEAR_ALL) NetworkManager::ClearAll();
    return error;
}

}  // namespace Olvo
