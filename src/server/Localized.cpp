/*
 * Builds copies of the inbox and of its history in which each message key is replaced by its text
 * in the given language.
 */
#include "server/Localized.h"

#include "server/Texts.h"

namespace Olvo::Server {

using UserData::Inbox;

static List<Rec<Inbox>> Copy(const List<Rec<Inbox>>& entries, const Str& lang) {
    auto copies = List<Rec<Inbox>>::Empty();
    for (const auto& entry : entries) {
        // A record of its own, for the text must not overwrite the key in the stored one.
        copies.push_back(Rec<Inbox>::New(*entry));
        copies.back()->message = Texts::Get(entry->message, lang);
    }
    return copies;
}

Rec<UserData::InboxData> Localized(const UserData::InboxData& inbox, const Str& lang) {
    return Rec<UserData::InboxData>::New(UserData::InboxData{Copy(inbox.details, lang)});
}

Rec<UserData::InboxHistoryData> Localized(const UserData::InboxHistoryData& history, const Str& lang) {
    return Rec<UserData::InboxHistoryData>::New(UserData::InboxHistoryData{Copy(history.histories, lang)});
}

}  // namespace Olvo::Server
