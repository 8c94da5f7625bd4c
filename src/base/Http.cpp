#include "base/Http.h"

#include <curl/curl.h>
#include <strings.h>
#include <algorithm>
#include <chrono>

#include "base/Clock.h"
#include "base/Rough.h"
#include "base/Url.h"

namespace Olvo::Http {

static constexpr int MAX_REDIRECTS = 2;
static constexpr long READ_SIZE = 512 * 1024;
static constexpr std::chrono::milliseconds TIME_IN_ONE_FRAME(3);

using Time = std::chrono::steady_clock;

struct Transfer::Work {
    Request request;
    std::function<void(const Transfer&)> onDone;
    Transfer* transfer = nullptr;
    CURL* handle = nullptr;
    curl_slist* headers = nullptr;
    Time::time_point deadline;
    int redirects = 0;
    bool tooLarge = false;
    CURLcode result = CURLE_OK;
    std::optional<double> heldUntil;  // the reply is here, but is told only then

    ~Work() {
        if (handle) curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }
};

static std::vector<std::string>& PlainHosts() {
    static std::vector<std::string> hosts{"localhost", "127.0.0.1", "[::1]"};
    return hosts;
}

void AllowPlain(std::string_view url) {
    if (const std::optional<Url> parsed = Url::Parse(url)) PlainHosts().push_back(parsed->host);
}

static bool IsPlainHost(const std::string& host) {
    return std::find(PlainHosts().begin(), PlainHosts().end(), host) != PlainHosts().end();
}

static const char* WhyRefused(const std::optional<Url>& url) {
    if (!url || !url->IsWeb()) return "not an http address";
    if (url->scheme == "http" && !IsPlainHost(url->host)) return "plain http is not allowed there";
    return nullptr;
}

struct Engine {
    CURLM* multi;
    std::vector<std::shared_ptr<Transfer>> active;

    Engine() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = curl_multi_init();
    }

    static size_t OnBody(char* data, size_t, size_t size, void* user) {
        Transfer::Work& work = *static_cast<Transfer::Work*>(user);
        Bytes& body = work.transfer->body;
        if (body.size() + size > work.request.maxSize) {
            work.tooLarge = true;
            return 0;
        }
        if (body.empty()) {
            curl_off_t announced = 0;
            curl_easy_getinfo(work.handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &announced);
            if (announced > 0) body.reserve(std::min(size_t(announced), work.request.maxSize));
        }
        body.insert(body.end(), data, data + size);
        return size;
    }

    static size_t OnHeader(char* data, size_t, size_t size, void* user) {
        std::vector<Header>& headers = static_cast<Transfer::Work*>(user)->transfer->headers;
        std::string_view line(data, size);
        if (line.starts_with("HTTP/")) headers.clear();  // of an interim reply
        const size_t colon = line.find(':');
        if (colon == std::string_view::npos) return size;
        auto trim = [](std::string_view text) {
            const size_t from = std::min(text.find_first_not_of(" \t\r\n"), text.size());
            return std::string(text.substr(from, text.find_last_not_of(" \t\r\n") + 1 - from));
        };
        headers.push_back({trim(line.substr(0, colon)), trim(line.substr(colon + 1))});
        return size;
    }

    static int OnProgress(void* user, curl_off_t downTotal, curl_off_t down, curl_off_t upTotal, curl_off_t up) {
        const Transfer::Work& work = *static_cast<Transfer::Work*>(user);
        auto part = [](curl_off_t now, curl_off_t total) { return total > 0 ? float(now) / float(total) : 0.0f; };
        float progress = part(down, downTotal);
        if (work.request.method == Method::POST) progress = (part(up, upTotal) + progress) / 2;
        work.transfer->progress = std::max(work.transfer->progress, std::min(progress, 1.0f));
        return 0;
    }

    // Prepares the handle for the address of the request and starts it.
    void Start(Transfer::Work& work) {
        CURL* handle = work.handle;
        const Request& request = work.request;
        const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(work.deadline - Time::now()).count();
        curl_easy_reset(handle);
        curl_easy_setopt(handle, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, long(std::max<int64_t>(left, 1)));
        curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(handle, CURLOPT_BUFFERSIZE, READ_SIZE);
        curl_easy_setopt(handle, CURLOPT_HTTPHEADER, work.headers);
        curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &OnBody);
        curl_easy_setopt(handle, CURLOPT_WRITEDATA, &work);
        curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, &OnHeader);
        curl_easy_setopt(handle, CURLOPT_HEADERDATA, &work);
        curl_easy_setopt(handle, CURLOPT_XFERINFOFUNCTION, &OnProgress);
        curl_easy_setopt(handle, CURLOPT_XFERINFODATA, &work);
        curl_easy_setopt(handle, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(handle, CURLOPT_PRIVATE, &work);
        if (request.url.starts_with("http:")) curl_easy_setopt(handle, CURLOPT_PROXY, "");  // our own server is near
        if (request.method == Method::HEAD) curl_easy_setopt(handle, CURLOPT_NOBODY, 1L);
        if (request.method == Method::POST) {
            curl_easy_setopt(handle, CURLOPT_POST, 1L);
            curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.body.data());
            curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        }
        curl_multi_add_handle(multi, handle);
    }

    // True when the reply is a redirect that may be followed, which has begun then.
    bool Redirect(Transfer::Work& work, long status) {
        char* target = nullptr;
        curl_easy_getinfo(work.handle, CURLINFO_REDIRECT_URL, &target);
        if (!target || status < 300 || status > 399 || work.redirects == MAX_REDIRECTS) return false;
        const std::optional<Url> from = Url::Parse(work.request.url);
        const std::optional<Url> to = Url::Parse(target);
        if (!from || !to || from->scheme != to->scheme || from->host != to->host) return false;
        work.redirects++;
        work.request.url = target;
        if (status != 307 && status != 308 && work.request.method == Method::POST) {
            work.request.method = Method::GET;
            work.request.body.clear();
        }
        work.transfer->body.clear();
        work.transfer->headers.clear();
        Start(work);
        return true;
    }

    void Arrive(Transfer::Work& work, CURLcode result) {
        work.result = result;
        const double late = Rough::replies.Draw();
        if (late > 0) work.heldUntil = Clock::RealTime() + late;
        else Finish(work);
    }

    void FinishHeld() {
        const std::vector<std::shared_ptr<Transfer>> asItStands = active;
        for (const auto& transfer : asItStands) {
            Transfer::Work* work = transfer->work.get();
            if (!work || !work->heldUntil || Clock::RealTime() < *work->heldUntil) continue;
            work->heldUntil.reset();
            Finish(*work);
        }
    }

    bool IsBusy() const {
        return std::ranges::any_of(active, [](const auto& transfer) { return !transfer->work->heldUntil; });
    }

    void Finish(Transfer::Work& work) {
        const CURLcode result = work.result;
        long status = 0;
        curl_easy_getinfo(work.handle, CURLINFO_RESPONSE_CODE, &status);
        curl_multi_remove_handle(multi, work.handle);
        if (result == CURLE_OK && Redirect(work, status)) return;
        std::string error;
        if (result != CURLE_OK) error = work.tooLarge ? "the reply is too large" : curl_easy_strerror(result);
        End(*work.transfer, result == CURLE_OK ? int(status) : 0, error);
    }

    void End(Transfer& transfer, int status, const std::string& error) {
        const std::unique_ptr<Transfer::Work> work = std::move(transfer.work);
        const std::shared_ptr<Transfer> alive = Forget(transfer);
        transfer.done = true;
        transfer.status = status;
        transfer.error = error;
        if (status) transfer.progress = 1;
        if (work->onDone) work->onDone(transfer);
    }

    std::shared_ptr<Transfer> Forget(Transfer& transfer) {
        for (size_t i = 0; i < active.size(); i++) {
            if (active[i].get() != &transfer) continue;
            std::shared_ptr<Transfer> found = std::move(active[i]);
            active.erase(active.begin() + std::ptrdiff_t(i));
            return found;
        }
        return nullptr;
    }

    void EndRefused() {
        const std::vector<std::shared_ptr<Transfer>> asItStands = active;
        for (const auto& transfer : asItStands)
            if (transfer->work && !transfer->work->handle) End(*transfer, 0, transfer->error);
    }

    // Moves the transfers on for as long as there is something to move, but not so long that a frame is lost.
    void Perform() {
        const Time::time_point end = Time::now() + TIME_IN_ONE_FRAME;
        int running = 0, ready = 0;
        do {
            curl_multi_perform(multi, &running);
            if (running) curl_multi_poll(multi, nullptr, 0, 0, &ready);
        } while (running && ready && Time::now() < end);
    }

    void Update() {
        if (active.empty()) return;
        Perform();
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            const CURLcode result = message->data.result;
            char* work = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &work);
            Arrive(*reinterpret_cast<Transfer::Work*>(work), result);
        }
        FinishHeld();
        EndRefused();
    }

    std::shared_ptr<Transfer> Send(Request request, std::function<void(const Transfer&)> onDone) {
        auto work = std::make_unique<Transfer::Work>();
        work->request = std::move(request);
        work->onDone = std::move(onDone);
        work->deadline = Time::now() + std::chrono::milliseconds(int64_t(work->request.timeOut * 1000));
        for (const Header& header : work->request.headers) {
            // An empty value is sent too, which takes a semicolon.
            const std::string line = header.value.empty() ? header.name + ";" : header.name + ": " + header.value;
            work->headers = curl_slist_append(work->headers, line.c_str());
        }
        if (work->request.method == Method::POST)
            for (const char* line : {"Content-Type: application/octet-stream", "Expect:"})
                work->headers = curl_slist_append(work->headers, line);

        const std::shared_ptr<Transfer> transfer(new Transfer(std::move(work)));
        Transfer::Work& own = *transfer->work;
        own.transfer = transfer.get();
        active.push_back(transfer);
        if (const char* why = WhyRefused(Url::Parse(own.request.url))) {
            transfer->error = why;  // told by the next Update
            return transfer;
        }
        own.handle = curl_easy_init();
        Start(own);
        Perform();
        return transfer;
    }

    void Abort(Transfer& transfer) {
        if (!transfer.work) return;
        if (transfer.work->handle) curl_multi_remove_handle(multi, transfer.work->handle);
        transfer.work->onDone = nullptr;
        End(transfer, 0, "aborted");
    }
};

static Engine& TheEngine() {
    static Engine* engine = new Engine();
    return *engine;
}

Transfer::Transfer(std::unique_ptr<Work> work) : work(std::move(work)) {}
Transfer::~Transfer() = default;
void Transfer::Abort() { TheEngine().Abort(*this); }

std::optional<std::string> Transfer::FindHeader(std::string_view name) const {
    for (const Header& header : headers)
        if (header.name.size() == name.size() && strncasecmp(header.name.data(), name.data(), name.size()) == 0)
            return header.value;
    return std::nullopt;
}

std::shared_ptr<Transfer> Send(Request request, std::function<void(const Transfer&)> onDone) {
    return TheEngine().Send(std::move(request), std::move(onDone));
}

void Update() { TheEngine().Update(); }
bool IsBusy() { return TheEngine().IsBusy(); }

void Wait(int milliseconds) {
    if (!IsBusy()) return;
    curl_multi_poll(TheEngine().multi, nullptr, 0, milliseconds, nullptr);
    Update();
}

}  // namespace Olvo::Http
