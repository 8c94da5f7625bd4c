#pragma once

#include <functional>
#include <utility>

#include "base/Event.h"
#include "base/Types.h"
#include "rules/player/ScreenPosition.h"
#include "rules/records/CoreData.h"

namespace Olvo::Master {
struct Jewel;
struct Level;
}  // namespace Olvo::Master
namespace Olvo::Net::Api {
struct LevelUpApiResponse;
}

namespace Olvo {

// The player's core numbers: level, experience, coins, jewels, names.
class CoreDataService {
public:
    // The new total, the change as applied, and where it came from.
    using CountChanged = Event<int, int, OptionalPosition>;
    static inline CountChanged OnCoinCountChanged;
    static inline CountChanged OnJewelCountChanged;  // of paid and free ones together
    static inline CountChanged OnXpChanged;
    static inline Event<int> OnLevelChanged;
    static inline Event<const Net::Api::LevelUpApiResponse&> OnLevelUpReplied;  // orders and quests of the new level
    static inline Event<int> OnIconChanged;
    static inline Event<int> OnNicknameChanged;
    static inline Event<> OnLoadTrainItemConflicted;
    static inline Event<> OnCoreAndItemsRefreshed;
    static inline Hook<void()> OnInsuficientJewel{
        "CoreDataService::OnInsuficientJewel"};  // a payment in jewels failed: opens the jewel shop

    // What experience is gained for: boosts depend on it.
    enum class AddXPType { NONE = 0, CROP = 1, ANIMAL = 2, KITCHEN = 3, ORDER = 4, BOOST_DISABLE = 5 };

    static void SetEntity(Rec<UserData::CoreData> entity);
    static const Rec<UserData::CoreData>& GetEntity();

    static int GetLevel() { return GetEntity()->lv; }
    static int GetXp() { return GetEntity()->xp; }
    static int GetCoin() { return GetEntity()->coin; }
    static int GetJewel() { return GetEntity()->jewelFree + GetEntity()->jewelPaid; }

    // Gains are cut to the room under the caps, and return what went in.
    static int GetCapableCoinNum(int num);
    static int AddCoin(int num, OptionalPosition screenPosition = {});
    static void UseCoin(int num);  // callers have made sure that they are held

    static int GetCapableJewelNum();
    static int ConvertAddJewelNum(int num);
    static std::pair<int, int> GetCapablePaidFreeJewelNum(int paid, int free);
    static int AddFreeJewel(int num, OptionalPosition screenPosition = {});
    static int AddPaidJewel(int num, OptionalPosition screenPosition = {});
    static void PurchaseJewel(const Master::Jewel& jewel, OptionalPosition screenPosition);
    static bool CanPurchaseJewelCoin(int jewelCount, int coinCount);
    static bool CanUseJewel(int num);
    static bool UseJewel(int num);  // paid ones first

    // What a gain is worth with the boosts of that time (0: now).
    static int CalcAddXp(int baseXp, int64_t xpAddTime, AddXPType addType, int decoId);
    static int GetCapableXp(int num);
    static int AddXp(int num, OptionalPosition screenPosition = {});

    static bool IsMaxLevel();
    static const Master::Level* GetNextLevel();  // null at the highest one
    static bool CanLevelUp();
    static void LevelUp(OptionalPosition position, std::function<void()> callback);

    // These change only once the server has agreed.
    static void FarmPrivateSetting(bool enabled);
    static void SetFarmName(std::string name, std::function<void(bool accepted)> onExcuted);
    static void SetProfileIcon(int iconId, std::function<void()> onExcuted);
    static void SetNickname(int nicknameId, std::function<void()> onExcuted);

    // Somebody else loaded the train slot: takes the server's numbers.
    static void RefreshCoreAndItemsByTrainItemConflicted();
};

}  // namespace Olvo
