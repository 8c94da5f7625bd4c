/*
 * Plain data structs for the account calls and their answers. A request names its answer in
 * Response and its address in PATH; FIELDS lists only the struct's own members, and Base names the
 * parent. CreateUserApi brings a user id and a uuid, CreateSessionApi sends a uuid, LoginApi
 * brings the game data, and the show requests bring further documents one by one. For a change of
 * device, ModelChangeShowApi gets a code on the old one, and ModelChangeChangeApi trades it for a
 * uuid on the new one.
 */
#pragma once
// Accounts, sessions, and the documents that a login brings.

#include "base/DeviceUtil.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/ApiConstants.h"
#include "rules/net/SessionResponse.h"
#include "rules/records/Asset.h"
#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"

namespace Olvo::Master {
// Naming the type in a Rec member needs no more than this; code that reads inside masterJson needs
// the full definition.
struct MasterJSON;
}

namespace Olvo::Net::Api {

struct CreateUserApiResponse {
    int32_t userId = 0;
    Str uuid;
    FIELDS(CreateUserApiResponse, userId, uuid)
};

struct LoginApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::GameData> gameData;
    FIELDS(LoginApiResponse, gameData)
};

struct ShowMasterJsonApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<Master::MasterJSON> masterJson;
    FIELDS(ShowMasterJsonApiResponse, masterJson)
};

struct ShowUserData1ApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::UserData1> userData1;
    FIELDS(ShowUserData1ApiResponse, userData1)
};

struct ShowUserData2ApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::UserData2> userData2;
    FIELDS(ShowUserData2ApiResponse, userData2)
};

struct AssetsMetaDataShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    List<Rec<UserData::Asset>> assetList;
    FIELDS(AssetsMetaDataShowApiResponse, assetList)
};

struct SyncApiResponse : SessionResponse {
    using Base = SessionResponse;
    Rec<UserData::SyncData> syncData;
    FIELDS(SyncApiResponse, syncData)
};

struct ModelChangeShowApiResponse : SessionResponse {
    using Base = SessionResponse;
    Str token;  // the transfer code
    FIELDS(ModelChangeShowApiResponse, token)
};

// No user id comes back: the caller has just sent it in ModelChangeChangeApi.
struct ModelChangeChangeApiResponse {
    Str uuid;
    FIELDS(ModelChangeChangeApiResponse, uuid)
};

// Read from a plain page, outside the request queue.
struct TitleIDShowApiResponse {
    int32_t titleId = 0;
    FIELDS(TitleIDShowApiResponse, titleId)
};

struct CreateUserApi : AbstractApi {
    using Base = AbstractApi;
    using Response = CreateUserApiResponse;
    // Like CreateSessionApi and ModelChangeChangeApi, this passes two further arguments to
    // ApiPath; the other requests here keep its defaults.
    static constexpr ApiPath PATH{"api/v1/users/create", true, false};
    Str appVersion;
    // LoginApi sends the language by name instead, so one value does not fit both.
    int32_t lang = 0;  // a language by the server's number
    int32_t platform = 0;
    FIELDS(CreateUserApi, appVersion, lang, platform)
};

struct CreateSessionApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/sessions/create", true, false};
    Str appVersion;
    Str uuid;
    FIELDS(CreateSessionApi, appVersion, uuid)
};

struct LoginApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = LoginApiResponse;
    static constexpr ApiPath PATH{"api/v1/login"};
    // None of these members fills itself in: what the caller does not set goes out with its
    // default, a loginTime of 0 for example.
    Str appVersion;
    Str deviceDetail;
    Str lang;  // name of a Lang
    int32_t platform = 0;
    int64_t loginTime = 0;
    FIELDS(LoginApi, appVersion, deviceDetail, lang, platform, loginTime)
};

struct ShowMasterJsonApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ShowMasterJsonApiResponse;
    static constexpr ApiPath PATH{"api/v1/users/masterjson/show"};
    FIELDS(ShowMasterJsonApi)
};

// The user's data comes in two documents, each with its own request and its own getAt.
struct ShowUserData1Api : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ShowUserData1ApiResponse;
    static constexpr ApiPath PATH{"api/v1/users/show1"};
    int64_t getAt = 0;
    FIELDS(ShowUserData1Api, getAt)
};

struct ShowUserData2Api : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ShowUserData2ApiResponse;
    static constexpr ApiPath PATH{"api/v1/users/show2"};
    int64_t getAt = 0;
    FIELDS(ShowUserData2Api, getAt)
};

struct AssetsMetaDataShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = AssetsMetaDataShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/assets/metadata/show"};
    // This and the platform are filled in whenever an object is made, so the request can go out as
    // it stands; the other requests here leave such members to the caller.
    Str appVersion = ApiConstants::APP_VERSION;
    int32_t platform = DeviceUtil::GetPlatform();
    FIELDS(AssetsMetaDataShowApi, appVersion, platform)
};

struct SyncApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SyncApiResponse;
    static constexpr ApiPath PATH{"api/v1/sync"};
    int64_t syncedAt = 0;
    FIELDS(SyncApi, syncedAt)
};

// The old device asks for a transfer code.
struct ModelChangeShowApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = ModelChangeShowApiResponse;
    static constexpr ApiPath PATH{"api/v1/model-change/show"};
    FIELDS(ModelChangeShowApi)
};

// The new device sends it, with the user id that the player typed.
struct ModelChangeChangeApi : AbstractApi {
    using Base = AbstractApi;
    using Response = ModelChangeChangeApiResponse;
    static constexpr ApiPath PATH{"api/v1/model-change/change", true, false};
    // A member of its own, since the base is AbstractApi and not AbstractUserIdApi: it holds the
    // typed id, not one this device already had.
    int32_t userId = 0;
    Str token;
    int32_t platform = 0;
    Str deviceDetail;
    int64_t changedAt = 0;
    FIELDS(ModelChangeChangeApi, userId, token, platform, deviceDetail, changedAt)
};

struct ReviewCheckApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    static constexpr ApiPath PATH{"api/v1/review/check"};
    FIELDS(ReviewCheckApi)
};

}  // namespace Olvo::Net::Api
