/*
 * Carries an account between its database row, a StoredAccount of raw texts and the parsed
 * Account. Write puts down the row together with a checksum of it in the seals table, so a reader
 * can compare ReadSeal with Seal and notice a row that changed in any other way.
 */
#include "server/StoredAccount.h"

#include <zlib.h>

#include "base/Json.h"

namespace Olvo::Server {

std::optional<StoredAccount> StoredAccount::Read(Database& database, int32_t userId) {
    Statement row =
        database.Prepare("SELECT uuid, farm, offers, inbox, own FROM accounts WHERE userId = ?").Bind(userId);
    if (!row.Next()) return std::nullopt;
    return StoredAccount{userId, row.Text(0), row.Text(1), row.Text(2), row.Text(3), row.Text(4)};
}

std::optional<int64_t> StoredAccount::ReadSeal(Database& database, int32_t userId) {
    Statement row = database.Prepare("SELECT seal FROM seals WHERE userId = ?").Bind(userId);
    if (!row.Next()) return std::nullopt;
    return row.Int(0);
}

void StoredAccount::Write(Database& database) const {
    // No columns are named, so the values must follow the order of the table's columns.
    database.Prepare("INSERT OR REPLACE INTO accounts VALUES(?, ?, ?, ?, ?, ?)")
        .Bind(userId, uuid, farm, offers, inbox, own)
        .Run();
    WriteSeal(database);
}

void StoredAccount::WriteSeal(Database& database) const {
    database.Prepare("INSERT OR REPLACE INTO seals VALUES(?, ?)").Bind(userId, Seal()).Run();
}

int64_t StoredAccount::Seal() const {
    // The CRC-32 starts from the user id, so the same texts under another id give another sum.
    // Each text continues from the sum before it; changing their order would make every stored
    // seal mismatch.
    uLong sum = uint32_t(userId);
    for (const std::string* text : {&uuid, &farm, &offers, &inbox, &own})
        sum = crc32_z(sum, reinterpret_cast<const Bytef*>(text->data()), text->size());
    return int64_t(sum);
}

std::shared_ptr<Account> StoredAccount::Parse() const {
    auto account = std::make_shared<Account>();
    account->userId = userId;
    // Each assignment keeps the raw text beside the object parsed from it. One unreadable document
    // out of the four makes the whole account null.
    account->farm = JsonUtil::ToObject<UserData::UserData1>(account->farmText = farm);
    account->offers = JsonUtil::ToObject<UserData::UserData2>(account->offersText = offers);
    account->inbox = JsonUtil::ToObject<UserData::GameData>(account->inboxText = inbox);
    account->own = JsonUtil::ToObject<OwnState>(account->ownText = own);
    if (!account->farm || !account->offers || !account->inbox || !account->own) return nullptr;
    return account;
}

}  // namespace Olvo::Server
