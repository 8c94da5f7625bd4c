#pragma once

#include <gtest/gtest.h>
#include <unistd.h>
#include <filesystem>

namespace Olvo {

// An empty folder for one test; gone when it ends.
struct TestFolder {
    std::filesystem::path path = std::filesystem::temp_directory_path() / ("olvo-test-" + std::to_string(getpid()));
    TestFolder() {
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
    }
    ~TestFolder() { std::filesystem::remove_all(path); }
};

}  // namespace Olvo
