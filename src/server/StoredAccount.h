#pragma once
// An account as it lies in the store. Its seal, kept in a table apart, tells when a byte of it has changed by itself.

#include <memory>
#include <optional>
#include <string>

#include "server/Account.h"
#include "server/Database.h"

namespace Olvo::Server {

struct StoredAccount {
    int32_t userId = 0;
    std::string uuid, farm, offers, inbox, own;

    static std::optional<StoredAccount> Read(Database& database, int32_t userId);
    static std::optional<int64_t> ReadSeal(Database& database, int32_t userId);  // older stores have none
    void Write(Database& database) const;
    void WriteSeal(Database& database) const;

    int64_t Seal() const;
    std::shared_ptr<Account> Parse() const;  // null when a document can't be read
};

}  // namespace Olvo::Server
