#pragma once
// HTTP in the background: polled once in each frame, callbacks on the main thread.
//
//     Http::Request request{Http::Method::GET, address};
//     auto transfer = Http::Send(request);
//     co_await WaitFor(transfer);
//     if (transfer->Status() == 200) ... transfer->Body()
//
// Only http and https. Certificates and hosts are checked; plain http only reaches this machine and the hosts of
// AllowPlain. At most two redirects are followed, to the same scheme and host; any other is itself the reply.

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Types.h"

namespace Olvo::Http {

enum class Method { GET, HEAD, POST };

struct Header {
    std::string name;
    std::string value;
};

struct Request {
    Method method = Method::GET;
    std::string url;
    std::vector<Header> headers = {};  // sent in this order
    Bytes body = {};
    double timeOut = 30;         // seconds for the whole transfer
    size_t maxSize = 64u << 20;  // of the reply's body
};

class Transfer {
public:
    ~Transfer();
    Transfer(const Transfer&) = delete;

    bool IsDone() const { return done; }
    bool KeepWaiting() const { return !done; }
    float Progress() const { return progress; }  // 0 to 1, never falls

    // No whole reply arrived: no connection, time-out, cut off, too large, aborted. The status is 0 then.
    bool IsNetworkError() const { return done && status == 0; }
    int Status() const { return status; }
    const std::string& Error() const { return error; }
    const Bytes& Body() const { return body; }
    Bytes TakeBody() { return std::move(body); }
    std::optional<std::string> FindHeader(std::string_view name) const;  // upper or lower case
    std::string Text() const { return std::string(body.begin(), body.end()); }

    void Abort();  // its callback is not called any more

private:
    friend struct Engine;
    struct Work;
    explicit Transfer(std::unique_ptr<Work> work);

    std::unique_ptr<Work> work;  // while it is under way
    bool done = false;
    float progress = 0;
    int status = 0;
    std::string error;
    Bytes body;
    std::vector<Header> headers;
};

// Starts at once. `onDone` is called from Update, also after a failure, but never from inside Send.
std::shared_ptr<Transfer> Send(Request request, std::function<void(const Transfer&)> onDone = nullptr);

void Update();  // called by the frame loop

// While clocks are simulated they stand still as long as a transfer is under way: while (IsBusy()) Wait(50);
// A reply that `Rough` holds back is here already, so the clocks go on.
bool IsBusy();
void Wait(int milliseconds);  // until something moves, at most so long; then updates

void AllowPlain(std::string_view url);  // its host may be reached without encryption

}  // namespace Olvo::Http
