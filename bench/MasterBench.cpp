// Filling all tables from the packed documents, indexes included, against simdjson's bare parse of the same bytes:
// at most 4 times as long.

#include <simdjson.h>
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <unordered_map>
#include <vector>

#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

using namespace Olvo;

template <class Work>
static double Microseconds(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
}

int main() {
    std::vector<simdjson::padded_string> documents;
    std::unordered_map<std::string, std::string> texts;
    size_t bytes = 0;
    for (const auto& file : std::filesystem::directory_iterator(SOURCE_DIR "/content/tables")) {
        if (file.path().extension() != ".json" || file.path().stem() == "tutorial") continue;
        documents.push_back(simdjson::padded_string::load(file.path().string()).value());
        texts[file.path().stem()] = std::string(documents.back().data(), documents.back().size());
        bytes += documents.back().size();
    }

    Log::SetEnabled(false);
    std::unordered_map<std::string, std::string> read;
    MasterFiles::SetSource([&read](const std::string& name) { return std::move(read.at(name)); });
    LanguageManager::Init(Lang::EN);
    simdjson::dom::parser parser;
    double bare = 1e9, ours = 1e9;
    bool fine = documents.size() == 27;
    for (int round = 0; round < 2000; round++) {  // in turn, so that a busy machine slows both
        bare = std::min(bare, Microseconds([&] {
                            for (const auto& document : documents)
                                fine &= parser.parse(document).error() == simdjson::SUCCESS;
                        }));
        for (int twice = 0; twice < 2; twice++) {  // the tables are empty, as at the start
            for (const auto& [name, text] : texts) read[name] = R"({"rows":[]})";
            MasterDataManager::LoadAllFromJson();
        }
        read = texts;
        ours = std::min(ours, Microseconds([&] { fine &= MasterDataManager::LoadAllFromJson(); }));
    }
    std::printf("%zu documents, %zu bytes: bare parse %.0f us, tables %.0f us, ratio %.2f (at most 4)\n",
                documents.size(), bytes, bare, ours, ours / bare);
    return fine && ours <= 4 * bare ? 0 : 1;
}
