#pragma once
// Login documents are handed to the services that own their slices. A service takes its place in its source file:
//
//     static Receives<UserData1> receiveItems(UserData1Place::ITEMS, [](UserData1& data) { ... });
//
// It keeps the very records it is given. One that comes to hold others gives them back in a second function.

#include "base/Types.h"

namespace Olvo::UserData {
struct UserData1;
struct UserData2;
struct GameData;
struct SyncData;
}  // namespace Olvo::UserData

namespace Olvo {

// The order in which the services get their slices. It binds: the later ones ask the earlier ones.
enum class UserData1Place {
    TUTORIAL,  // first, so that all others know whether it runs
    CORE,
    FARM,
    ITEMS,
    DECOS,
    RECIPES,
    FACILITIES,
    STATION,
    PROFILE_ICONS,
    NICKNAMES,
    COSTUMES,
    ALBUM,
    SOCIAL,
    SPECIAL_ITEMS,
    ORDERS,
    QUESTS,
    WAREHOUSE,
    FISHING,
    SYNC,  // last: counts its time from here
    COUNT,
};

enum class UserData2Place {
    REWARD_VIDEOS,
    DAILY_SHOP,
    LIMITED_SHOP,
    LOGIN_BONUS,
    PERMANENT_PACKS,
    LIMITED_PACKS,
    BONUS_CAMPAIGN,
    REQUEST_EVENT,
    STORIES,
    REVIEW,
    VISITOR_EVENT,
    EVENT_HISTORY,
    CHARA_BOOK,
    DECO_BONUS,
    JEWEL_SHOP,
    COUNT,
};

enum class GameDataPlace { INBOX, COUNT };

// Of the small document that tells what changed on the server. What it leaves out is null and has not changed.
enum class SyncDataPlace {
    DAILY_SHOP,
    LIMITED_SHOP,
    LIMITED_PACKS,
    BONUS_CAMPAIGN,
    REQUEST_EVENT,
    VISITOR_EVENT,
    SOCIAL,
    STATION,
    DECO_BONUS,
    JEWEL_SHOP,
    COUNT,
};

template <class Document>
struct PlaceOf;
template <>
struct PlaceOf<UserData::UserData1> {
    using Type = UserData1Place;
};
template <>
struct PlaceOf<UserData::UserData2> {
    using Type = UserData2Place;
};
template <>
struct PlaceOf<UserData::GameData> {
    using Type = GameDataPlace;
};
template <>
struct PlaceOf<UserData::SyncData> {
    using Type = SyncDataPlace;
};

template <class Document>
class Receives {
public:
    using Function = void (*)(Document&);
    using Place = typename PlaceOf<Document>::Type;

    explicit Receives(Place place, Function receive, Function giveBack = nullptr);

    static void HandOut(Document& document);
    static void Collect(Document& document);
    static bool IsTaken(Place place);

private:
    int place;
    Function receive;
    Function giveBack;
};

class UserGameDataService {
public:
    static void SetUserData1(const Rec<UserData::UserData1>& document);
    static void SetUserData2(const Rec<UserData::UserData2>& document);
    static void SetGameData(const Rec<UserData::GameData>& document);
    static void SetSyncData(const Rec<UserData::SyncData>& document);

    // Brings a document up to what the services hold now.
    template <class Document>
    static void Collect(Document& document) {
        Receives<Document>::Collect(document);
    }
};

}  // namespace Olvo
