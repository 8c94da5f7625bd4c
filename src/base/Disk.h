#pragma once
// Work with files that no frame waits for. Jobs are done in the order in which they were given:
//
//     const Disk::Job<bool> writing = Disk::Do([path, text] { return Files::Write(path, text); });
//     co_await WaitFor(&writing);
//     if (!writing.Get()) ...
//
// A job runs in another thread and may outlive who gave it: it takes copies of what it needs, and doesn't log.

#include <chrono>
#include <functional>
#include <future>
#include <memory>

namespace Olvo::Disk {

void SetBehind(bool on);  // off, as it begins: each job is done at once, so simulated clocks don't run ahead of it
void Finish();            // waits for all jobs; so does the end of the program
void Enqueue(std::function<void()> work);

template <class Result>
class Job {
public:
    explicit Job(std::future<Result> result) : result(std::move(result)) {}
    bool KeepWaiting() const { return result.wait_for(std::chrono::seconds(0)) != std::future_status::ready; }
    Result Get() const { return result.get(); }  // waits for it

private:
    std::shared_future<Result> result;
};

template <class Work, class Result = std::invoke_result_t<Work>>
Job<Result> Do(Work work) {
    const auto task = std::make_shared<std::packaged_task<Result()>>(std::move(work));
    const Job<Result> job(task->get_future());
    Enqueue([task] { (*task)(); });
    return job;
}

}  // namespace Olvo::Disk
