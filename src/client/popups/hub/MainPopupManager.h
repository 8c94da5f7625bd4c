#pragma once

#include <functional>
#include <string>

#include "client/ui/ItemTypes.h"
#include "engine/scene/Component.h"
#include "rules/orders/AllQuestService.h"
#include "rules/player/AdUtil.h"
#include "rules/player/UiHandler.h"

namespace Olvo {

class AnimalProductionPopup;
class DecoPopup;
class FacilityDeco;
class FishingPopup;
class PopupManager;
class RequestEventPopupResources;
class ReservedProductionPopup;
class UiPopupBase;
class UiRewardVideoPopup;
class UiTextItemCountPopup;
struct ApiResponseError;

// The hub of the farm's scene. While it lives it answers what the services ask of the screen. Its operations are
// short names for `Popups::Show`; a popup needs none to be opened.
class MainPopupManager : public Component {
public:
    PopupManager& GetPopupManager() const;

    void Awake() override;
    void OnDestroy() override;

    // --- Messages and questions
    static void ShowNetworkError(const ApiResponseError& error);  // its only way out is the title
    static void ShowExceededLimitMessage(PresentType presentType, int targetId, UiHandler::AddType recieveType);
    static void ShowTrainItemError();
    static UiRewardVideoPopup* ShowUiRewardVideoPopup(AdUtil::Type type,
                                                      std::function<void(int64_t watchedAt)> onRewardVideoFinish);
    static void ShowFinishedVideoMessage(AdUtil::Type adType);  // when the next one can be watched
    static UiTextItemCountPopup* CreateTextItemCountPopup(const std::string& bodyText, const std::string& buttonText,
                                                          const ItemPtr& itemType, int itemCount,
                                                          std::function<bool()> okClicked);
    static UiTextItemCountPopup* CreateTextBuyButtonPopup(const std::string& bodyText, const ItemPtr& itemType,
                                                          int itemCount, std::function<bool()> okClicked);

    // --- Work
    static ReservedProductionPopup* ShowReservedProductionPopup(FacilityDeco& factory);
    static AnimalProductionPopup* ShowAnimalProductionPopup(FacilityDeco& hut);

    // --- Land
    static UiPopupBase* ShowUiCheckExpandPopup(std::function<void()> buy, int direction);
    static void ShowConfirmFarmCMPopupPrefab();

    // --- Store
    static void ShowFullWarehouseMessage();                                    // its button leads to the expansion
    static void CreateWarehouseExpandPopup(std::function<void()> onExecuted);  // at its largest: a message

    // --- Decorations
    static DecoPopup* ShowDecoPopup();
    static void ShowRecipePopup(int recipeId);
    static void ShowCraftableDecoPopup(int recipeId, int diff, int newCount);  // one for each that became craftable

    // --- Boxes
    static UiPopupBase* ShowPresentBoxPopup(const AllQuestService::RecievedQuestBox& receivedBox);
    static UiPopupBase* ShowPresentBoxPopup(int boxId, const List<Rec<RecipeCount>>& recipes, int64_t receivedAt,
                                            std::function<void()> onClosed);

    // --- Talk
    static UiPopupBase* ShowEventHistoryPopup(int userId);

    // --- Shop
    static void ShowJewelShopPopup();

    // --- Station
    static void ShowStationPopup();

    // --- People
    static UiPopupBase* ShowSocialFindUserPopup();

    // --- House
    static void ShowPurlinPopup();

    // --- Events
    static void ShowVisitorEventPopup(bool locked);
    static void ShowRequestEventPopup(const RequestEventPopupResources& resources, bool locked);

    // --- Fishing
    static FishingPopup* ShowFishingPopup();

    // --- Settings
    static void ShowReviewCheckPopup(std::function<void()> onOk);
};

}  // namespace Olvo
