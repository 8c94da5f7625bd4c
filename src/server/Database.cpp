#include "server/Database.h"

#include <sqlite3.h>
#include <unistd.h>

#include <filesystem>
#include <utility>

#include "base/Files.h"
#include "base/TextOf.h"

namespace Olvo::Server {

static constexpr int WAIT_FOR_OTHERS = 5000;  // milliseconds, for a backup program that holds the file

static StoreError ErrorOf(sqlite3* handle) {
    const int code = sqlite3_extended_errcode(handle);
    switch (code & 0xff) {
        case SQLITE_BUSY:
        case SQLITE_LOCKED:
        case SQLITE_PROTOCOL: return StoreError::IN_USE;
        case SQLITE_FULL:
        case SQLITE_CANTOPEN:
        case SQLITE_NOMEM:
        case SQLITE_PERM: return StoreError::NO_ROOM;
        case SQLITE_IOERR:
            return code == SQLITE_IOERR_READ || code == SQLITE_IOERR_SHORT_READ || code == SQLITE_IOERR_CORRUPTFS
                       ? StoreError::DAMAGED
                       : StoreError::NO_ROOM;
        case SQLITE_READONLY:  // a byte of the file's head can say so, too
            return code == SQLITE_READONLY && access(sqlite3_db_filename(handle, "main"), W_OK) == 0
                       ? StoreError::DAMAGED
                       : StoreError::NO_ROOM;
        default: return StoreError::DAMAGED;
    }
}

[[noreturn]] static void Fail(sqlite3* handle, std::string_view what) {
    throw StoreTrouble(ErrorOf(handle), TextOf(sqlite3_errmsg(handle), " at \"", what.substr(0, 60), "\""));
}

Statement::Statement(Statement&& other) noexcept
    : statement(std::exchange(other.statement, nullptr)), bound(other.bound) {}
Statement::~Statement() { sqlite3_finalize(statement); }

bool Statement::Next() {
    const int result = sqlite3_step(statement);
    if (result == SQLITE_ROW) return true;
    if (result != SQLITE_DONE) Fail(sqlite3_db_handle(statement), sqlite3_sql(statement));
    return false;
}

Statement&& Statement::BindRow(const Statement& from) && {
    for (int i = 0; i < from.Columns(); i++)
        sqlite3_bind_value(statement, ++bound, sqlite3_column_value(from.statement, i));
    return std::move(*this);
}

int Statement::Columns() const { return sqlite3_column_count(statement); }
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

Database::Database(const std::string& path, Access access) {
    const int flags = access == Access::READ ? SQLITE_OPEN_READONLY : SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;
    try {
        if (sqlite3_open_v2(path.c_str(), &handle, flags, nullptr) != SQLITE_OK) Fail(handle, path);
        sqlite3_busy_timeout(handle, WAIT_FOR_OTHERS);
        Execute("PRAGMA cell_size_check = ON");
        if (access == Access::READ) return;
        Execute(Files::IsSyncing() ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
        Execute("PRAGMA journal_mode = WAL");
    } catch (const StoreTrouble&) {
        sqlite3_close(handle);
        throw;
    }
}

Database::~Database() { sqlite3_close(handle); }

Statement Database::Prepare(std::string_view sql) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(handle, sql.data(), int(sql.size()), &statement, nullptr) != SQLITE_OK) Fail(handle, sql);
    return Statement(statement);
}

void Database::Execute(const char* sql) {
    if (sqlite3_exec(handle, sql, nullptr, nullptr, nullptr) != SQLITE_OK) Fail(handle, sql);
}

std::vector<std::string> Database::Tables() {
    std::vector<std::string> names;
    Statement rows = Prepare("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite%'");
    while (rows.Next()) names.push_back(rows.Text(0));
    return names;
}

bool Database::Fold() {
    sqlite3_busy_timeout(handle, 0);
    const int result = sqlite3_wal_checkpoint_v2(handle, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
    sqlite3_busy_timeout(handle, WAIT_FOR_OTHERS);
    return result == SQLITE_OK;
}

void Database::Remove(const std::string& path) {
    std::error_code failure;
    for (const char* ending : {"-wal", "-shm", "-journal", ""}) std::filesystem::remove(path + ending, failure);
}

Database::Transaction::Transaction(Database& database) : database(database) { database.Execute("BEGIN IMMEDIATE"); }

Database::Transaction::~Transaction() {
    if (open) sqlite3_exec(database.handle, "ROLLBACK", nullptr, nullptr, nullptr);  // a failure may have done so
}

void Database::Transaction::Commit() {
    database.Execute("COMMIT");
    open = false;
}

}  // namespace Olvo::Server
