#pragma once

#include "base/Fields.h"
#include "rules/records/UserDocuments.h"

namespace Olvo::Server {

// What a player has reached in the events of one week.
struct WeekState {
    Rec<UserData::VisitorEventStatus> visit;
    int32_t visitRank = 0;       // by the points at its end
    List<int32_t> visitRewards;  // the received ones
    Rec<UserData::RequestEventStatus> wishes;
    FIELDS(WeekState, visit, visitRank, visitRewards, wishes)
};

// What only the server knows of a player.
struct OwnState {
    Str lang = "JA";  // name of the display language at the last login
    int64_t createdAt = 0;
    Map<int32_t> counters;       // how many offers were made, see Counters.h
    List<Str> receipts;          // booked purchases
    Str transferCode;            // its digest, from when it is shown until it has been used
    bool isMoving = false;       // it has been used, but the new device was not here yet
    int64_t likesDay = 0;        // to which day the likes in the documents belong
    int64_t fishingEnd = 0;      // when the next game may start
    int32_t fishingSession = 0;  // 0: no game is being played
    int32_t fishingCleared = 0;
    int32_t fishingStage = 0;  // of the last game that was started
    int32_t lastInboxId = 0;
    List<int32_t> bought;                       // limited offers that are sold once
    int64_t helpAskedAt = 0;                    // when help with a train was last asked for
    List<int32_t> helped;                       // own trains that others have loaded since the last sync
    List<Rec<UserData::EventHistory>> history;  // visits that the player took part in, the latest first
    int32_t playersAhead = 0;                   // in the visitor event, without the neighbours
    int32_t visitedId = 0;                      // the farm that was looked at last,
    int32_t levelAtVisit = 0;                   // the player's own level then,
    Rec<UserData::StationData> visitedStation;  // and the station as it was shown
    int64_t playedAt = 0;                       // the game's time at the last message,
    int64_t clockAhead = 0;                     // and by how much the device's clock was behind it
    Map<int32_t> bonusDays;                     // of each login bonus: the day of the last gift
    Map<Rec<WeekState>> weeks;                  // that were left: the clock may have been wrong, and they come again
    FIELDS(OwnState, lang, createdAt, counters, receipts, transferCode, isMoving, likesDay, fishingEnd, fishingSession,
           fishingCleared, fishingStage, lastInboxId, bought, helpAskedAt, helped, history, playersAhead, visitedId,
           levelAtVisit, visitedStation, playedAt, clockAhead, bonusDays, weeks)
};

struct Account {
    int32_t userId = 0;
    Rec<UserData::UserData1> farm;
    Rec<UserData::UserData2> offers;
    Rec<UserData::GameData> inbox;
    Rec<OwnState> own;

    // As they were read, to write only what has changed.
    std::string farmText, offersText, inboxText, ownText;
};

}  // namespace Olvo::Server
