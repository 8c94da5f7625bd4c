#pragma once

#include <vector>

#include "base/Event.h"
#include "rules/api/QuestMessages.h"
#include "rules/records/BoardRecords.h"
#include "rules/tutorial/TutorialStep.h"

namespace Olvo {

// Whether the first-play tutorial runs. While it does nothing is sent, and services hold the fixed data below
// in place of the server's, which they apply when it ends.
class TutorialService {
public:
    static inline bool SkipMode = false;  // for developers, and for the server
    static inline Event<> OnFinished;     // its subscribers last until it is raised or the next login
    static inline Event<TutorialStep> OnCustomPhaseStarted;

    // The step that plays: it takes the proceed flags.
    static inline Hook<void(TutorialStep)> CurrentCustomProcess{"TutorialService::CurrentCustomProcess"};

    static bool IsProcessing();
    static void Init(int level);  // at each login, before any other service gets its data
    static void End();            // the server knows of it, and what the login skipped is loaded

    static void SetProceedFlag(TutorialStep specificId);

    // The step that plays now; told by the one who plays the script.
    static void SetCustomSpecifiedId(TutorialStep specifiedId);
    static TutorialStep GetCustomSpecifiedId();
    static bool ContainsCurrentCustomSpecfiedId(const std::vector<TutorialStep>& activeSpecifiedIds);
    static std::vector<TutorialStep> GetActiveSpecifiedIds(int decoId);

    static Rec<UserData::OrderData> CreateTutorialOrder();
    static List<Rec<UserData::OrderData>> CreateTutorialOrders();
    static List<Rec<UserData::QuestData>> CreateTutorialQuests();
    static Rec<Net::Api::QuestReceiveApiResponse> CreateQuestResponse();
};

}  // namespace Olvo
