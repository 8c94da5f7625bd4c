#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "base/Event.h"
#include "rules/fishing/NikakudoriResult.h"
#include "rules/master/KnownItems.h"

namespace Olvo {

class NikakudoriService;

// Fishing outside the game itself: the wait between two games, the start, and the stage until it is settled.
class FishingService {
public:
    static constexpr int POINT_ITEM_ID = KnownItems::FISH_POINT;
    enum class ShortenMethod { JEWEL = 1, VIDEO = 2 };
    using OnStarted = std::function<void()>;

    static inline Event<> OnUnlocked;
    static int GetUnlockLevel();
    static bool IsUnlocked();

    static void Init();  // at a login: the wait is unknown again, an unsettled game is dropped

    static int GetPoint();
    static int GetPointUpperLimit();
    static const char* GetStartGameWarningKey();  // null while the points of a whole game have room

    // --- The wait
    struct LockTime {
        int64_t start = 0, end = 0;  // both 0: there is none
    };
    static int GetIntervalSec();
    static void GetLockTime(std::function<void(LockTime)> callback);  // asks the server the first time
    static int64_t ToLockStartTime(int64_t lockEndTime);
    static void SetLockEndTime(int64_t lockEndTime);  // for the server, which keeps it itself

    // --- The start
    static void StartGame(OnStarted onSuccess);
    static bool CanShortenByJewel();  // else the jewel shop is offered
    static void StartGameByJewel(OnStarted onSuccess);
    static void StartGameByVideo(int64_t watchTime, OnStarted onSuccess);

    // --- The game
    static bool ExistsStageData();
    static std::shared_ptr<NikakudoriService> CreateGameService();  // null, with a warning: nothing to play
    static std::optional<NikakudoriResult> CreateResult();          // lets go of the stage; none without a catch

    // --- For developers: a board without the server. Without one, the first of the table.
    static void StartTestGame(std::optional<std::vector<int>> stageValue = {});
    static bool IsTestGame();
    static inline std::vector<int> TestStage;  // the last one

private:
    static void ShortenAndStart(ShortenMethod method, int64_t shortenAt, OnStarted onSuccess);
};

}  // namespace Olvo
