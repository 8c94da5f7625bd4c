#pragma once

namespace Olvo {

// Where a request class is sent, and how. Each has one of its own, beside the type of its reply:
//
//     struct LoginApi : AbstractUserIdApi {
//         using Base = AbstractUserIdApi;
//         using Response = LoginApiResponse;
//         static constexpr ApiPath PATH{"api/v1/login"};
struct ApiPath {
    const char* Path;  // below the server's address, without a leading slash
    bool IsCompress = true;
    bool IsCrypt = true;  // enciphered with the session's key; only calls made without a session are not
};

}  // namespace Olvo
