#pragma once
// Settings of the server connection. The developer tools change some of them at run time.

namespace Olvo::ApiConstants {

constexpr const char* APP_VERSION = "1.0.0";

inline bool NETWORK_TRACE_LOG = true;  // shows only while the log is on
inline int API_SLEEP_SEC = 0;          // above 0 the server is asked to answer that late
inline bool CAN_SET_SLEEP = false;     // whether this build has the tools for it

constexpr int SITE_HEAD_TIME_OUT_SEC = 3;
constexpr int TIME_OUT_SEC = 30;
constexpr int RETRY_SEC = 4;        // before the one resend of a failed request
constexpr int BATCH_FLUSH_SEC = 5;  // of quiet, then the batched actions are sent

inline bool DEBUG_DOUBLE_REQUEST = false;       // everything is sent twice
inline bool DEBUG_ACTION_SPRIT = false;         // each batched action goes alone
inline bool DEBUG_FORCE_NETWORK_ERROR = false;  // the next request goes astray
inline bool DEBUG_DISABLE_NETWORKMANAGER_CLEAR_ALL = false;

namespace HeaderName {
constexpr const char* CLIENT = "x-kelo-client";
constexpr const char* APP_VERSION = "x-kelo-app-version";
constexpr const char* PLATFORM = "x-kelo-platform";
constexpr const char* SESSION_ID = "x-kelo-session-id";
constexpr const char* DEVICE_TIME = "x-kelo-device-time";
constexpr const char* RETRY = "x-kelo-retry";
constexpr const char* ERROR_CODE = "x-kelo-error-code";
constexpr const char* MASTER_JSON_VERSION = "x-kelo-master-json-version";
constexpr const char* ASSET_BUNDLE_VERSION = "x-kelo-asset-bundle-version";
}  // namespace HeaderName

}  // namespace Olvo::ApiConstants
