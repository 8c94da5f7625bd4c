/*
 * Turns a finished transfer into plain values: first the status and headers, then the body, which
 * is deciphered, inflated and parsed in that order, as the path asks. The status decides what the
 * body becomes: 200 goes to the caller's reader, 503 is taken as a maintenance notice and another
 * status as a ResponseError. When a good reply cannot be read, the reason lands in `exception`,
 * and IsSuccess is then false in spite of the 200.
 */
#include "rules/net/ApiResponse.h"

#include <charconv>

#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/Json.h"
#include "rules/net/TraceLog.h"

namespace Olvo {

static constexpr int OK = 200;
static constexpr int MAINTENANCE = 503;

static std::string_view AsText(const Bytes& bytes) { return {(const char*)bytes.data(), bytes.size()}; }

// The whole text has to be one number: "12" gives 12, while "12a", " 12", an empty text and a
// number beyond 32 bits all give 0, the same as an absent header.
int ApiResponse::GetHeaderIntValue(const Http::Transfer& transfer, const char* key) {
    const std::string text = transfer.FindHeader(key).value_or("");
    int32_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

ApiResponse ApiResponse::Read(const Http::Transfer& transfer, const ApiPath& path, const Bytes& cryptKey,
                              const ReadObject& readObject) {
    ApiResponse response;
    response.isNetworkError = transfer.IsNetworkError();
    response.error = transfer.Error();
    if (response.isNetworkError) return response;
    response.httpStatus = transfer.Status();
    response.headerErrorCode = GetHeaderIntValue(transfer, ApiConstants::HeaderName::ERROR_CODE);
    response.masterJsonVersion = GetHeaderIntValue(transfer, ApiConstants::HeaderName::MASTER_JSON_VERSION);
    response.assetBundleVersion = GetHeaderIntValue(transfer, ApiConstants::HeaderName::ASSET_BUNDLE_VERSION);
    TraceLog("reply: status ", response.httpStatus, ", ", transfer.Body().size(), " bytes");
    response.ReadBody(transfer.Body(), path, cryptKey, readObject);
    if (!response.exception.empty()) Log::Warning("unreadable reply to ", path.Path, ": ", response.exception);
    return response;
}

void ApiResponse::ReadBody(const Bytes& body, const ApiPath& path, const Bytes& cryptKey,
                           const ReadObject& readObject) {
    // A 200 without a body still goes to the reader, because a call that expects only a
    // SessionResponse accepts empty text.
    if (body.empty()) {
        if (httpStatus == OK) ReadSuccess("", readObject);
        return;
    }
    // Tested before deciphering and inflating, so this body is read as bare JSON whatever the path
    // says.
    if (httpStatus == MAINTENANCE) {
        maintenanceResponse = JsonUtil::ToObject<MaintenanceResponse>(AsText(body), &exception);
        return;
    }
    Bytes plain = path.IsCrypt ? CryptoUtil::Decrypt(body, cryptKey, CryptoUtil::DefaultIv()) : body;
    if (path.IsCompress) {
        std::optional<Bytes> inflated = CompressUtil::Decompress(plain);
        if (inflated) TraceLog("Decompress: ", plain.size(), " -> ", inflated->size());
        else if (httpStatus == OK) exception = "it does not inflate";
        // With an error status nothing is recorded here; the status and the header code are then
        // left to explain the failure.
        if (!inflated) return;
        plain = std::move(*inflated);
    }
    if (Log::IsEnabled()) TraceLog("reply: ", WithoutSecrets(AsText(plain)));
    // The status tells more than an error's body, which may be anybody's page.
    if (httpStatus == OK) ReadSuccess(AsText(plain), readObject);
    else responseError = JsonUtil::ToObject<ResponseError>(AsText(plain));
}

void ApiResponse::ReadSuccess(std::string_view json, const ReadObject& readObject) {
    // A refusal without a reason gets this one, since an empty `exception` would let the 200 count
    // as success.
    if (!readObject(json, &exception) && exception.empty()) exception = "there is no reply object";
}

}  // namespace Olvo
