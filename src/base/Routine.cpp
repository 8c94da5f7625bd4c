/*
 * Runs coroutines over many frames. Start runs a new task up to its first real wait and then lists
 * it with those that wait; Advance resumes each listed task whose wait is over. A task keeps the
 * innermost coroutine as its current one: awaiting another routine moves it inwards, and the end
 * of that routine moves it back to the caller. When the outermost ends or the task is stopped, the
 * coroutine frames are destroyed.
 */
#include "base/Routine.h"

#include <algorithm>
#include <exception>
#include <string>

#include "base/Clock.h"
#include "base/Log.h"

namespace Olvo {

namespace RoutineDetail {

struct Task {
    Routine routine;
    Routine::Handle current;
    Wait wait;
    int64_t waitsSince = 0;  // frame
    bool running = false;    // on the stack right now
    bool stopped = false;

    explicit Task(Routine started) : routine(std::move(started)), current(routine.Get()) {
        current.promise().task = this;
    }

    bool IsOver() const { return stopped || !current; }

    bool IsDue() const {
        // One stretch per frame at most: a task that began to wait in this frame is not resumed in
        // it again.
        if (waitsSince == Clock::FrameCount()) return false;
        if (wait.until == Until::TIME) return Clock::GameTime() >= wait.time;
        return wait.until == Until::NEXT_FRAME || !wait.keepWaiting(wait.subject);
    }

    void Run() {
        running = true;
        // Entering or leaving an awaited routine leaves the wait at RUNNING, so the loop goes
        // straight on with the new current coroutine. Only Suspend sets another value.
        do {
            wait = Wait{};
            current.resume();
        } while (current && !stopped && wait.until == Until::RUNNING);
        running = false;
        waitsSince = Clock::FrameCount();
        if (IsOver()) Drop();
    }

    void Stop() {
        if (IsOver()) return;
        stopped = true;
        // A coroutine that is still executing must not be destroyed, so Run drops it once it
        // suspends.
        if (!running) Drop();  // otherwise when it comes to its next wait
    }

private:
    void Drop() {
        // The task counts as over before the frames die, so a local object whose destructor calls
        // Stop finds nothing left to do.
        current = {};
        Routine ended = std::move(routine);
    }
};

void Suspend(Routine::Handle self, const Wait& wait) { self.promise().task->wait = wait; }

// All routines that wait, in the order in which they were started.
static std::vector<std::shared_ptr<Task>>& Tasks() {
    static auto* tasks = new std::vector<std::shared_ptr<Task>>();
    return *tasks;
}

static void Advance() {
    auto& tasks = Tasks();
    // Starting a routine can grow the vector during the walk. Hence the index, the count taken
    // beforehand and the own reference to the running task.
    const size_t count = tasks.size();  // those started meanwhile have run already
    for (size_t i = 0; i < count; i++) {
        if (tasks[i]->IsOver() || tasks[i]->running || !tasks[i]->IsDue()) continue;
        const std::shared_ptr<Task> task = tasks[i];
        task->Run();
    }
    std::erase_if(tasks, [](const auto& task) { return task->IsOver() && !task->running; });
}

}  // namespace RoutineDetail

using RoutineDetail::Task;

void Routine::promise_type::Final::await_suspend(Handle self) noexcept {
    Task* task = self.promise().task;
    // The outermost routine has no caller; current then becomes null, which ends the task.
    task->current = self.promise().caller;
    task->wait = {};
}

// The failure ends here: the coroutine goes on to its final suspend, and a caller continues as
// after a normal return.
void Routine::promise_type::unhandled_exception() {
    try {
        throw;
    } catch (const std::exception& failure) {
        Log::Exception(std::string("in a routine: ") + failure.what());
    } catch (...) {
        Log::Exception("in a routine");
    }
}

void Routine::await_suspend(Handle caller) noexcept {
    Task* task = caller.promise().task;
    handle.promise().task = task;
    handle.promise().caller = caller;
    task->current = handle;
    task->wait = {};
}

RoutineDetail::WaitAwaiter Seconds(double gameSeconds) {
    return {{RoutineDetail::Until::TIME, Clock::GameTime() + gameSeconds}};
}

bool RoutineHandle::IsRunning() const { return task && !task->IsOver(); }
void RoutineHandle::Stop() {
    if (task) task->Stop();
}

RoutineHandle RoutineOwner::Start(Routine routine) {
    auto task = std::make_shared<Task>(std::move(routine));
    std::erase_if(tasks, [](const auto& old) { return old->IsOver(); });
    // Listed before it runs, so that a StopAll during the first stretch reaches it too.
    tasks.push_back(task);
    task->Run();
    if (!task->IsOver()) RoutineDetail::Tasks().push_back(task);
    return RoutineHandle(task);
}

void RoutineOwner::StopAll() {
    // Emptied first, since stopping destroys local objects whose destructors may call this owner
    // again.
    const auto ending = std::move(tasks);
    tasks.clear();
    for (const auto& task : ending) task->Stop();
}

namespace Routines {

void Update() { RoutineDetail::Advance(); }

RoutineOwner& Persistent() {
    static auto* owner = new RoutineOwner();
    return *owner;
}

}  // namespace Routines

}  // namespace Olvo
