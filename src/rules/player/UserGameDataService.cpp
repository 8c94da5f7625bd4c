/*
 * Passes each login document to the functions that services registered for its type, in the order
 * of their places. Registration happens in the constructor of static Receives objects; a Set call
 * later fills the gaps of the document and runs the list. Collect goes through the same list to
 * let services write records back. Sync documents skip the filling.
 */
#include "rules/player/UserGameDataService.h"

#include <algorithm>
#include <vector>

#include "rules/records/SyncRecords.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

// Filled while the static objects of the program are made.
template <class Document>
static std::vector<const Receives<Document>*>& Receivers() {
    // A local static is made on first use, so a Receives object in another source file can
    // register before this file's own statics exist.
    static std::vector<const Receives<Document>*> receivers;
    return receivers;
}

template <class Document>
Receives<Document>::Receives(Place place, Function receive, Function giveBack)
    : place(int(place)), receive(receive), giveBack(giveBack) {
    auto& all = Receivers<Document>();
    auto later = [](const Receives* one, const Receives* other) { return one->place < other->place; };
    // Keeps the list sorted by place whatever the order of construction: 2 put into 1, 4 lands
    // between them. Equal places keep their order of registration. The list holds plain pointers
    // and nothing removes them, so the objects must live as long as the program.
    all.insert(std::upper_bound(all.begin(), all.end(), this, later), this);
}

template <class Document>
void Receives<Document>::HandOut(Document& document) {
    for (const Receives* one : Receivers<Document>()) one->receive(document);
}

template <class Document>
void Receives<Document>::Collect(Document& document) {
    for (const Receives* one : Receivers<Document>())
        if (one->giveBack) one->giveBack(document);
}

template <class Document>
bool Receives<Document>::IsTaken(Place place) {
    return std::ranges::any_of(Receivers<Document>(),
                               [place](const Receives* one) { return one->place == int(place); });
}

// The templates are defined in this source file, so each document type needs its instantiation
// here for other files to link.
template class Receives<UserData::UserData1>;
template class Receives<UserData::UserData2>;
template class Receives<UserData::GameData>;
template class Receives<UserData::SyncData>;

namespace {

// A service holds a record of its own even when the document lacks it.
struct MissingFiller {
    char* document;
    template <class Member>
    void Add(const char*, size_t offset) {
        // Only members whose type offers New() are filled; plain values are passed over.
        if constexpr (requires { Member::New(); }) {
            Member& member = *reinterpret_cast<Member*>(document + offset);
            if (member.IsNull()) member = Member::New();
        }
    }
};

template <class Document>
void HandOut(Rec<Document> document) {
    // A missing document becomes an empty one, so the receivers run in any case.
    if (document.IsNull()) document = Rec<Document>::New();
    MissingFiller filler{reinterpret_cast<char*>(document.get())};
    Document::EachField(filler);
    Receives<Document>::HandOut(*document);
}

}  // namespace

void UserGameDataService::SetUserData1(const Rec<UserData::UserData1>& document) { HandOut(document); }
void UserGameDataService::SetUserData2(const Rec<UserData::UserData2>& document) { HandOut(document); }
void UserGameDataService::SetGameData(const Rec<UserData::GameData>& document) { HandOut(document); }

void UserGameDataService::SetSyncData(const Rec<UserData::SyncData>& document) {
    // Nulls are left in place here because they mean "unchanged"; filling them would look like
    // new, empty data.
    if (!document.IsNull()) Receives<UserData::SyncData>::HandOut(*document);
}

}  // namespace Olvo
