#pragma once

#include <concepts>

#include "base/Fields.h"
#include "base/Json.h"
#include "base/Types.h"

namespace Olvo {

struct SessionData {
    Bytes cryptoKey;  // 16 bytes; none keeps the key in use
    Str sessionId;
    FIELDS(SessionData, cryptoKey, sessionId)
};

// The plain reply, and the base of nearly all others.
struct SessionResponse {
    Rec<SessionData> session;
    FIELDS(SessionResponse, session)
};
template <>
inline constexpr bool Json::COMES_FIRST<SessionResponse> = true;

// Any reply that brings a session. One that is itself a record derives from that record and has a member
// `session` of its own.
template <class T>
concept ISessionResponse = requires(T& reply) {
    { (reply.session) } -> std::same_as<Rec<SessionData>&>;
};

// Body of a reply with status 503.
struct MaintenanceResponse {
    Str maintenanceUrl;
    bool firstRelease = false;
    FIELDS(MaintenanceResponse, maintenanceUrl, firstRelease)
};

// Body of any other reply whose status is not 200.
struct ResponseError {
    Str message;
    FIELDS(ResponseError, message)
};

template <class T>
Rec<SessionData> SessionOf(const Rec<T>& reply) {
    if constexpr (ISessionResponse<T>) return reply.IsNull() ? nullptr : reply->session;
    else return nullptr;
}

}  // namespace Olvo
