#pragma once
// One connection. The library reads from it what it is allowed to: so many bytes, in so much time.

#include <httplib.h>

#include <atomic>
#include <chrono>
#include <string>

namespace Olvo::Server {

class Caller : public httplib::Stream {
public:
    using Time = std::chrono::steady_clock;

    explicit Caller(int socket);
    ~Caller() override;

    bool WaitForRequest();  // false: it has gone, or says nothing for long
    void Allow(size_t bytes) { allowed = bytes; }
    bool HasReadAll() const { return allowed == 0; }

    // From any thread.
    Time::time_point HeardAt() const { return heardAt; }
    void HangUp() const;
    std::atomic<bool> isDismissed = false;

    bool is_readable() const override { return true; }
    bool is_writable() const override { return true; }
    ssize_t read(char* into, size_t size) override;
    ssize_t write(const char* from, size_t size) override;
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return handle; }

private:
    bool Fill();

    const int handle;
    std::atomic<Time::time_point> heardAt = Time::now();
    Time::time_point deadline;
    size_t allowed = 0;
    char buffer[4096];
    size_t next = 0, end = 0;
};

}  // namespace Olvo::Server
