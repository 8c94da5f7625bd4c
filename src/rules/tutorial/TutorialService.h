#pragma once

#include <vector>

#include "base/Event.h"
#include "rules/api/QuestMessages.h"
#include "rules/records/BoardRecords.h"

namespace Olvo {

// Whether the first-play tutorial runs. While it does nothing is sent, and services hold the fixed data below
// in place of the server's, which they apply when it ends.
class TutorialService {
public:
    static inline bool SkipMode = false;            // for developers
    static inline Event<> OnFinished;               // its subscribers last until it is raised or the next login
    static inline Event<int> OnCustomPhaseStarted;  // id of the step; 0: none
    static inline Hook<void(int specificId)> CurrentCustomProcess;  // the step that plays: it takes the proceed flags

    static bool IsProcessing();
    static void Init(int level);  // at each login, before any other service gets its data
    static void End();            // the server knows of it, and what the login skipped is loaded

    static void SetProceedFlag(int specificId);

    // The step that plays now; told by the one who plays the script.
    static void SetCustomSpecifiedId(int specifiedId);
    static bool ContainsCurrentCustomSpecfiedId(const std::vector<int>& activeSpecifiedIds);
    static std::vector<int> GetActiveSpecifiedIds(int decoId);

    static Rec<UserData::OrderData> CreateTutorialOrder();
    static List<Rec<UserData::OrderData>> CreateTutorialOrders();
    static List<Rec<UserData::QuestData>> CreateTutorialQuests();
    static Rec<Net::Api::QuestReceiveApiResponse> CreateQuestResponse();
};

}  // namespace Olvo
