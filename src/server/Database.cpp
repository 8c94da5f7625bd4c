#include "server/Database.h"

#include <sqlite3.h>
#include <cstdio>
#include <cstdlib>

namespace Olvo::Server {

// Going on without the store would lose what is answered.
[[noreturn]] static void Fail(const char* what, const char* why) {
    std::fprintf(stderr, "error: the store fails at \"%s\": %s\n", what, why);
    std::exit(1);
}

Statement::Statement(Statement&& other) noexcept
    : statement(std::exchange(other.statement, nullptr)), bound(other.bound) {}
Statement::~Statement() { sqlite3_finalize(statement); }

bool Statement::Next() {
    const int result = sqlite3_step(statement);
    if (result == SQLITE_ROW) return true;
    if (result != SQLITE_DONE) Fail(sqlite3_sql(statement), sqlite3_errmsg(sqlite3_db_handle(statement)));
    return false;
}

int64_t Statement::Int(int column) const { return sqlite3_column_int64(statement, column); }

std::string Statement::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
    return text ? std::string(text, size_t(sqlite3_column_bytes(statement, column))) : std::string();
}

Bytes Statement::Blob(int column) const {
    const auto* data = static_cast<const uint8_t*>(sqlite3_column_blob(statement, column));
    return data ? Bytes(data, data + sqlite3_column_bytes(statement, column)) : Bytes();
}

void Statement::BindOne(int64_t value) { sqlite3_bind_int64(statement, ++bound, value); }

void Statement::BindOne(std::string_view value) {
    sqlite3_bind_text(statement, ++bound, value.data() ? value.data() : "", int(value.size()), SQLITE_TRANSIENT);
}

void Statement::BindOne(const Bytes& value) {
    sqlite3_bind_blob(statement, ++bound, value.empty() ? "" : static_cast<const void*>(value.data()),
                      int(value.size()), SQLITE_TRANSIENT);
}

Database::Database(const std::string& path) {
    if (sqlite3_open(path.c_str(), &handle) != SQLITE_OK) Fail(path.c_str(), sqlite3_errmsg(handle));
    sqlite3_busy_timeout(handle, 2000);
    Execute("PRAGMA journal_mode = WAL");
    Execute("PRAGMA synchronous = NORMAL");
}

Database::~Database() { sqlite3_close(handle); }

Statement Database::Prepare(std::string_view sql) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(handle, sql.data(), int(sql.size()), &statement, nullptr) != SQLITE_OK)
        Fail(std::string(sql).c_str(), sqlite3_errmsg(handle));
    return Statement(statement);
}

void Database::Execute(const char* sql) {
    if (sqlite3_exec(handle, sql, nullptr, nullptr, nullptr) != SQLITE_OK) Fail(sql, sqlite3_errmsg(handle));
}

Database::Transaction::Transaction(Database& database) : database(database) { database.Execute("BEGIN IMMEDIATE"); }

Database::Transaction::~Transaction() {
    if (open) database.Execute("ROLLBACK");
}

void Database::Transaction::Commit() {
    database.Execute("COMMIT");
    open = false;
}

}  // namespace Olvo::Server
