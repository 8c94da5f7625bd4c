#pragma once

#include <functional>
#include <set>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/FarmRecords.h"

namespace Olvo::Master {
struct Chara;
struct Expansion;
struct ExpansionCost;
}  // namespace Olvo::Master

namespace Olvo {

// What stands on the player's farm, and which areas of it are open.
class FarmService {
public:
    using OnPlacedTile = std::function<void(const Rec<UserData::TileData>& tile,
                                            const Rec<UserData::FacilityData>& facility)>;  // null: no facility

    static inline Event<int, OptionalPosition> OnDecoRemoved;  // stored away

    static const List<Rec<UserData::TileData>>& GetTileData();
    static int CountFarmDeco(int decoId);  // placed copies

    // Places a stored decoration, else a new one for its price. False: there are too many of it already, or
    // no such field or building is open. When it stands (a building: when the server agrees; a price in jewels: when
    // the player does) onExecuted is called.
    static bool Add(int x, int y, int decoId, bool decoFlip, OnPlacedTile onExecuted = nullptr);
    static bool IsOnGrid(int decoId, int x, int y);  // nothing is added or moved beside it
    // Whether all cells are open land on which nothing else stands. The game asks before it puts something down, and
    // the server before it follows.
    static bool HasRoom(int decoId, int x, int y);
    static bool HasRoomToMove(int orgX, int orgY, int newX, int newY);
    static void Move(int orgX, int orgY, int newX, int newY, bool newFlip);
    static void Remove(int orgX, int orgY, OptionalPosition screenPosition = {});

    // Opens an area. A character that comes with it brings its profile icon. True: paid at once.
    static bool Expansion(int expansionId, const Master::Chara* chara, std::function<void()> onExpand,
                          std::function<void()> onApiExecuted);
    static const Master::ExpansionCost* GetCurrentExpansion();  // price of the next area; null when there is none
    static std::vector<const Master::Expansion*> GetUnexpandedList();
    static bool IsExpanded(int expansionId);
    static bool IsUnlockedChara(int charaId);  // of those that come with an area
};

}  // namespace Olvo
