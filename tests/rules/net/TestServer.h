#pragma once
// A small game server on this machine for tests: it knows sessions and ciphers, and fails as it is told.

#include <gtest/gtest.h>
#include <httplib.h>
#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <thread>

#include "base/Base64.h"
#include "base/Clock.h"
#include "base/CompressUtil.h"
#include "base/CryptoUtil.h"
#include "base/Format.h"
#include "base/Http.h"
#include "base/Routine.h"
#include "base/TextOf.h"
#include "rules/net/NetworkManager.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

class NetTest : public testing::Test {
protected:
    struct Received {
        std::string path, json, body, session, retry, deviceTime;
    };
    using Fault = std::function<void(httplib::Response&)>;

    void SetUp() override {
        Clock::Simulate(1'700'000'000'000);
        server.set_keep_alive_max_count(1);
        server.Post(
            "/.*", [this](const httplib::Request& request, httplib::Response& response) { Answer(request, response); });
        const int port = server.bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();  // an earlier stop would be missed
        UrlListManager::SetCurrent(UrlListManager::UrlList::CreateLocalServer("127.0.0.1", port));
        sessions["first"] = Bytes(16, 7);
        NetworkManager::UpdateSessionData({Bytes(16, 7), "first"});
    }

    void TearDown() override {
        NetworkManager::ClearAll();
        server.stop();
        thread.join();
    }

    static void Frame(double step = 1.0 / 60) {
        while (Http::IsBusy()) Http::Wait(20);
        Clock::NextFrame(step);
        Routines::Update();
        NetworkManager::LateUpdate();
    }

    template <class Subject>
    static void RunUntilOver(const Subject& subject) {
        for (int i = 0; i < 2000 && subject->KeepWaiting(); i++) Frame();
        EXPECT_FALSE(subject->KeepWaiting());
    }

    std::vector<Received> TakeReceived() {
        const std::lock_guard lock(mutex);
        return std::exchange(received, {});
    }

    // The next requests fail like this, one after another; null answers well.
    void FailNext(std::vector<Fault> next) {
        const std::lock_guard lock(mutex);
        faults = std::move(next);
    }

    // Answers in full, but the connection breaks before all of it has arrived.
    static void LoseReply(httplib::Response& response) {
        const std::string body = response.body;
        response.body.clear();
        response.set_content_provider(body.size() + 10, "application/octet-stream",
                                      [body](size_t, size_t, httplib::DataSink& sink) {
                                          sink.write(body.data(), body.size());
                                          return false;
                                      });
    }

    std::atomic<int> applied = 0;

private:
    void Answer(const httplib::Request& request, httplib::Response& response) {
        const std::lock_guard lock(mutex);
        const std::string id = request.get_header_value("x-kelo-session-id");
        const Bytes body(request.body.begin(), request.body.end());
        const Bytes key = sessions.count(id) ? sessions[id] : Bytes();
        const Bytes plain =
            CompressUtil::Decompress(id.empty() ? body : CryptoUtil::Decrypt(body, key, CryptoUtil::DefaultIv()))
                .value_or(Bytes());
        received.push_back({request.path, std::string(plain.begin(), plain.end()), request.body, id,
                            request.get_header_value("x-kelo-retry"), request.get_header_value("x-kelo-device-time")});
        std::string& reply = replies[id + request.body];
        if (reply.empty()) {  // else it is a resend, and nothing is applied twice
            applied++;
            reply = MakeReply(key);
        }
        response.set_content(reply, "application/octet-stream");
        if (faults.empty()) return;
        const Fault fault = faults.front();
        faults.erase(faults.begin());
        if (fault) fault(response);
    }

    std::string MakeReply(const Bytes& key) {
        const std::string id = "session-" + std::to_string(sessions.size());
        const Bytes fresh = sessions[id] = CryptoUtil::RandomBytes(16);
        const std::string json = TextOf(R"({"session":{"cryptoKey":")", Base64::Encode(fresh), R"(","sessionId":")", id,
                                        R"("},"count":)", int(applied), "}");
        Bytes body = CompressUtil::Compress(Bytes(json.begin(), json.end()));
        if (!key.empty()) body = CryptoUtil::Encrypt(body, key, CryptoUtil::DefaultIv());
        return std::string(body.begin(), body.end());
    }

    httplib::Server server;
    std::thread thread;
    std::mutex mutex;
    std::map<std::string, Bytes> sessions;
    std::map<std::string, std::string> replies;
    std::vector<Received> received;
    std::vector<Fault> faults;
};

}  // namespace Olvo
