#pragma once

#include <string>
#include <vector>

#include "rules/records/Asset.h"

namespace Olvo::Server {

// The packed archives that the game downloads, as their manifest names them.
class Archives {
public:
    explicit Archives(std::string folder);

    std::string Digest() const { return digest; }
    void SetVersion(int32_t newVersion) { version = newVersion; }

    // Empty when nothing is packed.
    List<Rec<UserData::Asset>> GetList(const std::string& server) const;

    // The path of a listed archive, or an empty text.
    std::string FindFile(const std::string& name) const;

private:
    struct Entry {
        int32_t kind;
        std::string name;
        int32_t size;
        uint32_t crc;
    };
    std::string folder;
    std::string digest;
    std::vector<Entry> entries;
    int32_t version = 1;
};

}  // namespace Olvo::Server
