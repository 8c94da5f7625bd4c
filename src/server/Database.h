#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "base/Types.h"
#include "rules/net/StoreError.h"

struct sqlite3;
struct sqlite3_stmt;

namespace Olvo::Server {

// Thrown by whatever uses the store. The message under way is taken back and refused; the server lives on.
struct StoreTrouble : std::runtime_error {
    StoreTrouble(StoreError error, const std::string& what) : std::runtime_error(what), error(error) {}
    StoreError error;
};

// One row after the other:
//
//     Statement rows = database.Prepare("SELECT id FROM accounts WHERE uuid = ?").Bind(uuid);
//     while (rows.Next()) rows.Int(0);
class Statement {
public:
    explicit Statement(sqlite3_stmt* statement) : statement(statement) {}
    Statement(Statement&& other) noexcept;
    ~Statement();

    template <class... A>
    Statement&& Bind(const A&... values) && {
        (BindOne(values), ...);
        return std::move(*this);
    }

    Statement&& BindRow(const Statement& from) &&;

    bool Next();
    void Run() && { Next(); }

    int Columns() const;
    int64_t Int(int column) const;
    std::string Text(int column) const;
    Bytes Blob(int column) const;

private:
    void BindOne(int64_t value);
    void BindOne(int32_t value) { BindOne(int64_t(value)); }
    void BindOne(std::string_view value);
    void BindOne(const char* value) { BindOne(std::string_view(value)); }
    void BindOne(const Bytes& value);

    sqlite3_stmt* statement;
    int bound = 0;
};

class Database {
public:
    enum class Access { READ, WRITE };

    explicit Database(const std::string& path, Access access = Access::WRITE);
    ~Database();
    Database(const Database&) = delete;

    Statement Prepare(std::string_view sql);
    void Execute(const char* sql);
    std::vector<std::string> Tables();

    bool Fold();                                  // the journal into the file itself; false when that has to wait
    static void Remove(const std::string& path);  // with its journals

    // All or nothing: what is not committed is taken back at the end of the scope. What is, is on the disk.
    class Transaction {
    public:
        explicit Transaction(Database& database);
        ~Transaction();
        Transaction(const Transaction&) = delete;
        void Commit();

    private:
        Database& database;
        bool open = true;
    };

private:
    sqlite3* handle = nullptr;
};

}  // namespace Olvo::Server
