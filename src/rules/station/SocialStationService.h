#pragma once

#include <memory>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class SocialTrainService;
namespace UserData {
struct StationData;
}

// The station of the farm that is visited, as it stood when the visit began.
class SocialStationService {
public:
    static inline Event<int, bool> OnHelpRequestChanged;  // whose station, and whether a slot there waits for help

    static void SetData(int userId, const Rec<UserData::StationData>& data);  // before the visited farm is built
    static void SetData(int userId, const Rec<UserData::StationData>& data, int level);  // the player's own then
    static void Clear();

    static StationStatus GetStatus();
    static std::shared_ptr<SocialTrainService> GetTrainService(int trainIndex);  // null: they have no such train
    static int GetXpBonus();                                                     // for each slot that one helps with
};

}  // namespace Olvo
