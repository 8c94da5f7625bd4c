#pragma once

#include <atomic>
#include <chrono>
#include <mutex>
#include <string>

#include "server/Archives.h"
#include "server/Call.h"
#include "server/Options.h"
#include "server/StoreKeeper.h"

namespace Olvo::Server {

// The server without its sockets: a message in, a reply out. One message at a time, for the rules know one player.
class Game {
public:
    struct Message {
        std::string path;  // "api/v1/login"
        std::string sessionId;
        std::string appVersion;
        Bytes body;
        int64_t deviceTime = 0;  // what the device's clock shows; 0: not told
    };
    struct Reply {
        int status = 200;
        int errorCode = 0;
        Bytes body;
    };

    explicit Game(const Options& options);

    Reply Answer(const Message& message);
    int32_t Resident() const { return resident; }  // as the server found it at its start
    void SetAddresses(std::string server, std::string site);

    void Tidy();   // now and then, from any thread
    void Close();  // whoever asks after this waits for ever

    const Archives& GetArchives() const { return archives; }
    int32_t MasterVersion() const { return masterVersion; }
    int32_t AssetVersion() const { return assetVersion; }

private:
    Store& OpenStore();
    bool MayMakeAccount();
    Reply AnswerFrom(Store& store, const Message& message, const Calls::Entry& entry);
    Reply AnswerNew(Store& store, const Message& message, const Calls::Entry& entry, Session session);

    std::mutex oneAtATime;
    Options options;
    StoreKeeper keeper;
    Archives archives;
    Calls calls;
    std::string server, site;
    int32_t resident = 0;
    std::atomic<int32_t> masterVersion = 0;
    std::atomic<int32_t> assetVersion = 0;
    std::chrono::steady_clock::time_point accountsPaidUntil;
};

}  // namespace Olvo::Server
