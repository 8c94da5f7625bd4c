#pragma once

#include <string>
#include <string_view>

#include "base/Types.h"

struct sqlite3;
struct sqlite3_stmt;

namespace Olvo::Server {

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

    bool Next();
    void Run() && { Next(); }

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
    explicit Database(const std::string& path);  // a folder that cannot be written ends the program
    ~Database();
    Database(const Database&) = delete;

    Statement Prepare(std::string_view sql);
    void Execute(const char* sql);

    // All or nothing: what is not committed is taken back at the end of the scope.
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
