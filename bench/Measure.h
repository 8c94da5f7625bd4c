#pragma once

#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>
#include <vector>

// What this thread has worked so far: other programs on the machine change little of it.
inline double OwnSeconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

// Times two pieces of work in turn, so that both see the same load of the machine, and gives what the fastest tenth of
// each took.
template <class A, class B, class C>
std::pair<double, double> Compare(A first, B second, C between, int rounds = 301) {
    auto time = [&between](auto& work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        between();
        return taken.count();
    };
    std::vector<double> a, b;
    a.reserve(size_t(rounds));
    b.reserve(size_t(rounds));
    for (int i = 0; i < rounds; i++) {
        a.push_back(time(first));
        b.push_back(time(second));
    }
    auto best = [](std::vector<double>& times) {
        std::nth_element(times.begin(), times.begin() + long(times.size() / 10), times.end());
        return times[times.size() / 10];
    };
    return {best(a), best(b)};
}
