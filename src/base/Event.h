#pragma once
// Event: a list of handlers, raised in the order in which they subscribed.
// Hook: a single slot that somebody may fill; an empty one does nothing, and warns the first time that
// it is called. Who expects an empty one asks first: `if (hook) hook();`

#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace Olvo {

// Ends a subscription when it dies. A handler that is removed while its event is being raised is still
// called in that raise, unless its subscription has died.
class Subscription {
public:
    struct Entry {
        virtual ~Entry() = default;
        virtual void Remove() = 0;
        bool dead = false;
    };

    Subscription() = default;
    explicit Subscription(std::shared_ptr<Entry> entry) : entry(std::move(entry)) {}
    Subscription(Subscription&&) = default;
    Subscription& operator=(Subscription&& other) {
        if (this != &other) {
            End();
            entry = std::move(other.entry);
        }
        return *this;
    }
    ~Subscription() { End(); }

    void Remove() {
        if (entry) entry->Remove();
    }
    void End() {
        if (!entry) return;
        entry->dead = true;
        entry->Remove();
        entry.reset();
    }

private:
    std::shared_ptr<Entry> entry;
};

// The subscriptions of one owner: `subscriptions += Event.Subscribe(...)`.
class Subscriptions {
public:
    void operator+=(Subscription one) { all.push_back(std::move(one)); }
    void End() { std::vector<Subscription>().swap(all); }

private:
    std::vector<Subscription> all;
};

template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    [[nodiscard]] Subscription Subscribe(Handler handler) { return Subscription(Append(std::move(handler))); }

    // For subscribers that live at least as long as the event.
    void Always(Handler handler) { Append(std::move(handler)); }

    void Raise(Args... args) const {
        if (!entries) return;
        const std::shared_ptr<const Entries> asItStands = entries;
        for (const std::shared_ptr<HandlerEntry>& entry : *asItStands)
            if (!entry->dead) entry->handler(args...);
    }

    bool IsEmpty() const { return !entries || entries->empty(); }
    void Clear() { entries.reset(); }

private:
    struct HandlerEntry;
    using Entries = std::vector<std::shared_ptr<HandlerEntry>>;

    struct HandlerEntry : Subscription::Entry {
        Handler handler;
        std::weak_ptr<Event*> event;
        void Remove() override {
            if (auto owner = event.lock()) (*owner)->Drop(this);
        }
    };

    Entries& Own() {  // a raise under way keeps walking the old list
        if (!entries) entries = std::make_shared<Entries>();
        else if (entries.use_count() > 1) entries = std::make_shared<Entries>(*entries);
        return *entries;
    }

    std::shared_ptr<HandlerEntry> Append(Handler handler) {
        if (!self) self = std::make_shared<Event*>(this);
        auto entry = std::make_shared<HandlerEntry>();
        entry->handler = std::move(handler);
        entry->event = self;
        Own().push_back(entry);
        return entry;
    }

    void Drop(HandlerEntry* gone) {
        if (!entries) return;
        for (size_t i = 0; i < entries->size(); i++) {
            if ((*entries)[i].get() != gone) continue;
            Entries& own = Own();
            own.erase(own.begin() + i);
            return;
        }
    }

    std::shared_ptr<Entries> entries;
    std::shared_ptr<Event*> self;  // tells subscriptions whether the event still lives
};

void WarnOfEmptyHook(const char* name);

template <class Signature>
class Hook;

template <class R, class... Args>
class Hook<R(Args...)> {
public:
    explicit Hook(const char* name) : name(name) {}

    void operator=(std::function<R(Args...)> newTarget) { target = std::move(newTarget); }
    void Clear() { target = nullptr; }
    explicit operator bool() const { return bool(target); }
    R operator()(Args... args) const {
        if (!target) {
            if (!std::exchange(hasWarned, true)) WarnOfEmptyHook(name);
            return R();
        }
        const std::function<R(Args...)> asItStands = target;  // a call may replace the hook
        return asItStands(std::forward<Args>(args)...);
    }

private:
    std::function<R(Args...)> target;
    const char* name;
    mutable bool hasWarned = false;
};

// Fills a hook for the life of the process, in the file of who answers:
//
//     static Fills fillFishing(FarmPopups::ShowFishingPopup, [] { Popups::Show<FishingPopup>(); });
struct Fills {
    template <class Signature, class Target>
    Fills(Hook<Signature>& hook, Target target) {
        hook = std::move(target);
    }
};

}  // namespace Olvo
