#pragma once
// A routine tells a sequence as it happens, over many frames:
//
//     Routine LogoScene::Run() {
//         co_await Seconds(waitTime);
//         while (!ScreenUtil::IsMeasured()) co_await NextFrame();
//         co_await FadeOut();                  // another routine
//         co_await WaitFor(api);               // anything with KeepWaiting()
//     }
//
// It is a member or free function with parameters by value. A RoutineOwner starts it, which runs its first
// stretch at once, and ends it when the owner dies; then its local objects die as at any return.

#include <concepts>
#include <coroutine>
#include <memory>
#include <utility>
#include <vector>

namespace Olvo {

namespace RoutineDetail {
struct Task;
}

class [[nodiscard]] Routine {
public:
    struct promise_type {
        RoutineDetail::Task* task = nullptr;
        std::coroutine_handle<promise_type> caller;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        struct Final {
            bool await_ready() noexcept { return false; }
            void await_suspend(std::coroutine_handle<promise_type> self) noexcept;
            void await_resume() noexcept {}
        };
        Final final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception();
    };
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle handle) : handle(handle) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (handle) handle.destroy();
    }

    // Awaited by another routine: runs inside it, from now on.
    bool await_ready() const noexcept { return false; }
    void await_suspend(Handle caller) noexcept;
    void await_resume() noexcept {}

    Handle Get() const { return handle; }

private:
    Handle handle;
};

namespace RoutineDetail {

enum class Until : uint8_t { RUNNING, NEXT_FRAME, TIME, CONDITION };

struct Wait {
    Until until = Until::RUNNING;
    double time = 0;
    bool (*keepWaiting)(void*) = nullptr;
    void* subject = nullptr;
};

void Suspend(Routine::Handle self, const Wait& wait);

struct WaitAwaiter {
    Wait wait;
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Handle self) noexcept { Suspend(self, wait); }
    void await_resume() noexcept {}
};

template <class Subject>
struct SubjectAwaiter {
    Subject subject;  // a pointer of any kind, kept for as long as the wait lasts
    static bool Keep(void* self) { return static_cast<SubjectAwaiter*>(self)->subject->KeepWaiting(); }
    bool await_ready() { return !subject->KeepWaiting(); }
    void await_suspend(Routine::Handle self) { Suspend(self, Wait{Until::CONDITION, 0, &Keep, this}); }
    void await_resume() noexcept {}
};

}  // namespace RoutineDetail

inline RoutineDetail::WaitAwaiter NextFrame() { return {{RoutineDetail::Until::NEXT_FRAME}}; }
RoutineDetail::WaitAwaiter Seconds(double gameSeconds);

// An object that is asked once in each frame; one that is already over costs no frame.
template <class Pointer>
RoutineDetail::SubjectAwaiter<Pointer> WaitFor(Pointer subject) {
    return {std::move(subject)};
}

// Tells of a routine that was started, and can stop it.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::shared_ptr<RoutineDetail::Task> task) : task(std::move(task)) {}
    bool IsRunning() const;
    void Stop();
    bool KeepWaiting() const { return IsRunning(); }

private:
    std::shared_ptr<RoutineDetail::Task> task;
};

class RoutineOwner {
public:
    RoutineOwner() = default;
    RoutineOwner(const RoutineOwner&) = delete;
    RoutineOwner& operator=(const RoutineOwner&) = delete;
    ~RoutineOwner() { StopAll(); }

    RoutineHandle Start(Routine routine);
    void StopAll();

private:
    std::vector<std::shared_ptr<RoutineDetail::Task>> tasks;
};

namespace Routines {
void Update();               // advances each routine once; called by the frame loop
RoutineOwner& Persistent();  // for routines that outlive scenes
}  // namespace Routines

}  // namespace Olvo
