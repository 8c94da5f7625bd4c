// What a desktop has in place of the services of phones. The shop's test store stands in TestStore.cpp,
// the reminders in DesktopNotifications.cpp.

#include <cstdio>
#include <deque>
#include <utility>
#include <vector>

#include "base/Log.h"
#include "base/Routine.h"
#include "engine/device/Attribution.h"
#include "engine/device/Clipboard.h"
#include "engine/device/CrashReporter.h"
#include "engine/device/Offerwall.h"
#include "engine/device/PhoneCalls.h"
#include "engine/device/PushMessages.h"
#include "engine/device/ShareSheet.h"
#include "engine/device/TrackingPermission.h"
#include "engine/device/VideoAds.h"

namespace Olvo {

namespace {

using Values = std::map<std::string, std::string>;

// Each pair brings its own leading space, so callers append the result directly and an empty map
// adds nothing. The map is ordered by key, which keeps notes comparable in tests: b=2 and a=1 give
// " a=1 b=2".
std::string Listed(const Values& values) {
    std::string text;
    for (const auto& [key, value] : values) text += " " + key + "=" + value;
    return text;
}

class NoVideos : public VideoAds {
    void Start(const std::string&, const std::string& userId) override { PhoneCalls::Note("video user " + userId); }
    bool IsAvailable() const override { return true; }
    void Show(const std::string& placement) override {
        PhoneCalls::Note("video " + placement);
        answers.Start(Answer(placement));
    }
    // Takes the placement by value: the routine goes on after Show has returned, when a reference
    // to the caller's string might no longer hold.
    Routine Answer(std::string placement) {
        // The wait lets Show return before the events come, so a caller can still set itself up
        // after the call.
        co_await NextFrame();
        OnOpened.Raise();
        OnRewarded.Raise(placement);
        OnClosed.Raise();
    }
    RoutineOwner answers;
};

// Answers false to each question and notes the other calls. It raises none of the interface's
// events, so a request here is followed neither by OnReady nor by OnRequestFailed.
class NoOfferwall : public Offerwall {
    bool IsConnected() const override { return false; }
    void SetUserId(const std::string& userId) override { PhoneCalls::Note("offerwall user " + userId); }
    void Request(const std::string& placement) override { PhoneCalls::Note("offerwall request " + placement); }
    bool HasContent(const std::string&) const override { return false; }
    bool IsReady(const std::string&) const override { return false; }
    void Show(const std::string& placement) override { PhoneCalls::Note("offerwall show " + placement); }
    void SetPushToken(const std::string& token) override { PhoneCalls::Note("offerwall token " + token); }
    void PassMessage(const Values& data) override { PhoneCalls::Note("offerwall message" + Listed(data)); }
    void TrackPurchase(const std::string& productId, const std::string& currency, double price,
                       const std::string&) override {
        // The transaction id stays out of the note, as do the purchase data and signature of a
        // signed purchase below.
        PhoneCalls::Note(TextOf("offerwall purchase ", productId, " ", currency, " ", price));
    }
    void TrackSignedPurchase(const std::string& productDetails, const std::string&, const std::string&) override {
        PhoneCalls::Note("offerwall purchase " + productDetails);
    }
};

class NoAttribution : public Attribution {
    // Notes that keys were given, without writing them into the list.
    void Configure(const Keys&) override { PhoneCalls::Note("attribution configured"); }
    void Start() override { PhoneCalls::Note("attribution start"); }
    void SetUserId(const std::string& userId) override { PhoneCalls::Note("attribution user " + userId); }
    void Send(const std::string& event, const Values& values) override {
        PhoneCalls::Note("attribution " + event + Listed(values));
    }
    void MakeInviteLink(const std::string& referrer, const std::string& channel,
                        std::function<void(const std::string&)> onMade) override {
        PhoneCalls::Note(TextOf("attribution link ", referrer, " ", channel));
        // Runs before MakeInviteLink returns, unlike the answers of videos and push messages. The
        // empty text stands for no link, and the caller has to cope with it.
        onMade("");
    }
};

// DENIED rather than UNDETERMINED: code that waits until the status is determined can go on at
// once, and Request has nothing to change.
class NoTracking : public TrackingPermission {
    Status GetStatus() const override { return Status::DENIED; }
    void Request() override {}
};

class NoPushMessages : public PushMessages {
    void RegisterOnStart() override { PhoneCalls::Note("push register"); }
    void Check(std::function<void(int)> onChecked) override {
        PhoneCalls::Note("push check");
        answers.Start(Answer(std::move(onChecked)));
    }
    // Static, as it needs nothing of the object: the callback moves into the routine's own
    // parameter and lives there until the next frame.
    static Routine Answer(std::function<void(int)> onChecked) {
        co_await NextFrame();
        // AVAILABLE is 0, so this passes 1, a status that differs from it and so reads as not
        // available.
        onChecked(AVAILABLE + 1);
    }
    RoutineOwner answers;
};

class ClipboardShare : public ShareSheet {
    bool IsClipboard() const override { return true; }
    void Share(const std::string& text) override {
        PhoneCalls::Note("share " + text);
        Clipboard::Set(text);
    }
};

// Keeps the latest breadcrumbs in memory and prints them to stderr when an error is logged, so
// that the console shows what led to it.
class TrailInLog : public CrashReporter {
public:
    TrailInLog() {
        // The handler captures this, so the subscription is a member and mustn't outlive the
        // object. Kinds are excluded by name: one added to Log::Kind later counts as an error
        // until it is listed here.
        errors = Log::OnMessage.Subscribe([this](Log::Kind kind, const std::string&) {
            if (kind != Log::Kind::WARNING && kind != Log::Kind::PLAIN) Tell();
        });
    }

private:
    bool IsReady() const override { return true; }
    void SetUserId(const std::string& userId) override { PhoneCalls::Note("crash reporter user " + userId); }
    void LeaveBreadcrumb(const std::string& text, const Values& metadata) override {
        PhoneCalls::Note("breadcrumb " + text + Listed(metadata));
        trail.push_back(text + Listed(metadata));
        // Bounds the trail at 50 steps: the 51st pushes out the oldest.
        if (trail.size() > 50) trail.pop_front();
    }
    void Tell() {
        // The exchange empties the trail first, so a second error prints just the steps since the
        // first. Printing goes past Log, whose OnMessage would otherwise call the handler again.
        for (const std::string& step : std::exchange(trail, {})) std::fprintf(stderr, "  before: %s\n", step.c_str());
    }
    std::deque<std::string> trail;
    Subscription errors;
};

}  // namespace

// PhoneService::Get calls these makers on first use, unless Use has put another implementation
// there before.
std::unique_ptr<VideoAds> VideoAds::MakeStandIn() { return std::make_unique<NoVideos>(); }
std::unique_ptr<Offerwall> Offerwall::MakeStandIn() { return std::make_unique<NoOfferwall>(); }
std::unique_ptr<Attribution> Attribution::MakeStandIn() { return std::make_unique<NoAttribution>(); }
std::unique_ptr<TrackingPermission> TrackingPermission::MakeStandIn() { return std::make_unique<NoTracking>(); }
std::unique_ptr<PushMessages> PushMessages::MakeStandIn() { return std::make_unique<NoPushMessages>(); }
std::unique_ptr<ShareSheet> ShareSheet::MakeStandIn() { return std::make_unique<ClipboardShare>(); }
std::unique_ptr<CrashReporter> CrashReporter::MakeStandIn() { return std::make_unique<TrailInLog>(); }

}  // namespace Olvo
