#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/Http.h"
#include "rules/net/ApiPath.h"
#include "rules/net/SessionResponse.h"

namespace Olvo {

// What came back from a call, as plain values. The reply object itself is kept by the call.
struct ApiResponse {
    // Reads the text of a good reply into the caller's object; `why` tells what is wrong with it.
    using ReadObject = std::function<bool(std::string_view json, std::string* why)>;

    bool isNetworkError = false;  // no reply at all, also not to the resend
    std::string error;
    std::string exception;  // why the body is unreadable; empty when it is not
    int httpStatus = 0;
    Rec<SessionData> sessionData;
    Rec<ResponseError> responseError;
    Rec<MaintenanceResponse> maintenanceResponse;
    int headerErrorCode = 0;  // these are 0 when the header is absent
    int masterJsonVersion = 0;
    int assetBundleVersion = 0;

    bool IsSuccess() const { return httpStatus == 200 && exception.empty(); }

    static ApiResponse Read(const Http::Transfer& transfer, const ApiPath& path, const Bytes& cryptKey,
                            const ReadObject& readObject);
    static int GetHeaderIntValue(const Http::Transfer& transfer, const char* key);

private:
    void ReadBody(const Bytes& body, const ApiPath& path, const Bytes& cryptKey, const ReadObject& readObject);
    void ReadSuccess(std::string_view json, const ReadObject& readObject);
};

}  // namespace Olvo
