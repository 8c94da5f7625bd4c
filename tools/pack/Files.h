#pragma once
// Small helpers of the packer: files, keys for what was made before, work on all cores.

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <fstream>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "base/Files.h"

namespace Olvo::Pack {

inline std::string ReadFile(const std::string& path) { return Files::Read(path).value_or(""); }

inline void WriteFile(const std::string& path, std::string_view text) {
    std::ofstream(path, std::ios::binary).write(text.data(), std::streamsize(text.size()));
}

// FNV-1a: tells changed files from unchanged ones.
inline uint64_t KeyOf(std::string_view text, uint64_t key = 0xcbf29ce484222325) {
    for (unsigned char byte : text) key = (key ^ byte) * 0x100000001b3;
    return key;
}

inline std::string Hex(uint64_t key) {
    std::string text(16, '0');
    for (int i = 15; i >= 0; i--, key >>= 4) text[size_t(i)] = "0123456789abcdef"[key & 15];
    return text;
}

template <class F>
void OnAllCores(size_t count, F work) {
    std::atomic<size_t> next = 0;
    auto run = [&] {
        for (size_t i = next++; i < count; i = next++) work(i);
    };
    std::vector<std::jthread> threads;
    for (size_t i = 1; i < std::min<size_t>(std::thread::hardware_concurrency(), count); i++) threads.emplace_back(run);
    run();
}

}  // namespace Olvo::Pack
