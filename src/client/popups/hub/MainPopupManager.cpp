/*
 * Joins the services and other parts of the client to the popups of the farm's scene. Awake puts
 * functions into static hooks and subscribes to two events, so that a service can ask for a popup
 * without knowing its class; OnDestroy empties the hooks again. Apart from GetPopupManager, the
 * operations are static and keep no state here. They go through Popups, or to the popup stack
 * itself where a message needs an action of its own on its button; if there is no stack, that
 * message is left out.
 */
#include "client/popups/hub/MainPopupManager.h"

#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/popups/boxes/OpenBoxPopup.h"
#include "client/popups/boxes/OpenLootBoxPopup.h"
#include "client/popups/decos/CraftableDecoPopup.h"
#include "client/popups/decos/DecoPopup.h"
#include "client/popups/decos/RecipeDecoPopup.h"
#include "client/popups/events/RequestEventPopup.h"
#include "client/popups/events/VisitorEventPopup.h"
#include "client/popups/fishing/FishingPopup.h"
#include "client/popups/house/PurlinPopup.h"
#include "client/popups/kit/InsufficientItemPopup.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiRewardVideoPopup.h"
#include "client/popups/kit/UiTextItemCountPopup.h"
#include "client/popups/land/ConfirmFarmCMPopup.h"
#include "client/popups/land/UiCheckExpandPopup.h"
#include "client/popups/people/SocialFindUserPopup.h"
#include "client/popups/settings/ReviewCheckPopup.h"
#include "client/popups/shop/JewelShopPopup.h"
#include "client/popups/station/MyStationPopup.h"
#include "client/popups/store/WarehouseExpandPopup.h"
#include "client/popups/talk/EventHistoryPopup.h"
#include "client/popups/work/AnimalProductionPopup.h"
#include "client/popups/work/ReservedProductionPopup.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiHooks.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/Outside.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiResponseError.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/RewardVideosService.h"
#include "rules/player/WarehouseService.h"
#include "rules/shop/LimitedShopListService.h"

namespace Olvo {

COMPONENT(MainPopupManager, Component);

// Dereferenced without a test, so a PopupManager has to be found from this component whenever this
// is called.
PopupManager& MainPopupManager::GetPopupManager() const { return *Get<PopupManager>(); }

// The hooks are filled for as long as the scene lives.
void MainPopupManager::Awake() {
    // ShowPresentBoxPopup has two overloads, so its bare name would be ambiguous. The generic
    // lambda lets the arguments pick one, and drops the popup that is returned.
    UiHandler::ReceiveBox = [](auto... box) { ShowPresentBoxPopup(box...); };
    UiHandler::ConfirmToUseJewel = [](int coin, const UiHandler::Items& items, int jewel,
                                      std::function<bool()> execute) {
        // Nothing is spent here: execute goes to the popup together with the coins, items and
        // jewels concerned.
        Popups::Show<InsufficientItemPopup>(coin, items, jewel, std::move(execute));
    };
    UiHandler::OnExceededLimit = ShowExceededLimitMessage;
    CoreDataService::OnInsuficientJewel = ShowJewelShopPopup;
    WarehouseService::OnFullItem = ShowFullWarehouseMessage;
    LimitedShopListService::OnLootBoxReceived = [](const UserData::LootBoxItem& drawn, int64_t receivedAt) {
        Popups::Show<OpenLootBoxPopup>(drawn, receivedAt);
    };
    UiHooks::ShowJewelShopPopup = ShowJewelShopPopup;
    // The two events are kept in subscriptions, unlike the hooks, which are emptied by hand in
    // OnDestroy.
    subscriptions += CoreDataService::OnLoadTrainItemConflicted.Subscribe(ShowTrainItemError);
    subscriptions +=
        MoveIconLayer::OnRecipeUiChanged.Subscribe([](int recipeId, int diff, int newCount, OptionalPosition) {
            ShowCraftableDecoPopup(recipeId, diff, newCount);
        });
    Outside::ShowReviewCheckPopup = ShowReviewCheckPopup;
}

// Mirrors Awake: the hooks set there are cleared here. A hook added to one needs its line in the
// other, or a service could still ask for popups after this scene has gone.
void MainPopupManager::OnDestroy() {
    UiHandler::ReceiveBox.Clear();
    UiHandler::ConfirmToUseJewel.Clear();
    UiHandler::OnExceededLimit.Clear();
    CoreDataService::OnInsuficientJewel.Clear();
    WarehouseService::OnFullItem.Clear();
    LimitedShopListService::OnLootBoxReceived.Clear();
    UiHooks::ShowJewelShopPopup.Clear();
    Outside::ShowReviewCheckPopup.Clear();
}

// --- Messages and questions ------------------------------------------------------------------

void MainPopupManager::ShowNetworkError(const ApiResponseError& error) {
    // The blockers go first and whether or not there is a stack, so that they do not stay up when
    // the error cannot be shown.
    BlockLayer::HideAllBlocker();
    BlockLayer::RemoveFarmChangeBlocker();
    const auto goBack = [] {
        BlockLayer::LoadTitleScene();
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->ShowNetworkError(error, goBack, PopupManager::PopupCloseType::NONE);
}

void MainPopupManager::ShowExceededLimitMessage(PresentType presentType, int targetId, UiHandler::AddType recieveType) {
    // RECEIVE and SHOP have texts of their own; another type falls through to the jewel shop's.
    const char* key = recieveType == UiHandler::AddType::RECEIVE ? "common_upper_limit_error_receive"
                      : recieveType == UiHandler::AddType::SHOP  ? "common_upper_limit_error_shop"
                                                                 : "common_upper_limit_error_jewel_shop";
    const auto& texts = MasterDataManager::Localize;
    // The name of the present is put into the text here, so the result goes to TellText, while
    // Tell is given a key.
    Popups::TellText(texts.GetText(key, texts.GetPresentName(presentType, targetId)));
}

void MainPopupManager::ShowTrainItemError() { Popups::Tell("station_error_already_loaded"); }

UiRewardVideoPopup* MainPopupManager::ShowUiRewardVideoPopup(AdUtil::Type type,
                                                             std::function<void(int64_t)> onRewardVideoFinish) {
    return Popups::Show<UiRewardVideoPopup>(type, std::move(onRewardVideoFinish));
}

void MainPopupManager::ShowFinishedVideoMessage(AdUtil::Type adType) {
    // Whole minutes, rounded down. 1800 seconds give 30, which the text for minutes takes as it
    // is; 5400 give 90, which is not below 60, so the other text gets 90 / 60 = 1, rounded down
    // again.
    const int minutes = RewardVideosService::GetIntervalSec(adType) / 60;
    const auto& texts = MasterDataManager::Localize;
    Popups::TellText(minutes < 60 ? texts.GetText("common_video_finished_message_min", minutes)
                                  : texts.GetText("common_video_finished_message", minutes / 60));
}

UiTextItemCountPopup* MainPopupManager::CreateTextItemCountPopup(const std::string& bodyText,
                                                                 const std::string& buttonText, const ItemPtr& itemType,
                                                                 int itemCount, std::function<bool()> okClicked) {
    // The template is named because this class is shown from two of them, here and in
    // CreateTextBuyButtonPopup. The pointer from c_str() is good only while the caller's string
    // lives unchanged.
    return Popups::ShowFrom<UiTextItemCountPopup>("TextItemCountPopup", bodyText, itemType, itemCount,
                                                  std::move(okClicked), buttonText.c_str());
}

UiTextItemCountPopup* MainPopupManager::CreateTextBuyButtonPopup(const std::string& bodyText, const ItemPtr& itemType,
                                                                 int itemCount, std::function<bool()> okClicked) {
    // NO_TEXT stands where the other template is given its button's text, so a caller cannot set
    // one here.
    return Popups::ShowFrom<UiTextItemCountPopup>("TextBuyButtonPopup", bodyText, itemType, itemCount,
                                                  std::move(okClicked), PopupManager::NO_TEXT);
}

// --- Work ------------------------------------------------------------------------------------

ReservedProductionPopup* MainPopupManager::ShowReservedProductionPopup(FacilityDeco& factory) {
    return Popups::Show<ReservedProductionPopup>(factory);
}

AnimalProductionPopup* MainPopupManager::ShowAnimalProductionPopup(FacilityDeco& hut) {
    return Popups::Show<AnimalProductionPopup>(hut);
}

// --- Land ------------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowUiCheckExpandPopup(std::function<void()> buy, int direction) {
    return Popups::Show<UiCheckExpandPopup>(std::move(buy), direction);
}

void MainPopupManager::ShowConfirmFarmCMPopupPrefab() { Popups::Show<ConfirmFarmCMPopup>(); }

// --- Store -----------------------------------------------------------------------------------

void MainPopupManager::ShowFullWarehouseMessage() {
    // Nobody waits for an expansion that is opened from this message, hence the nullptr for
    // onExecuted.
    const auto expand = [] {
        CreateWarehouseExpandPopup(nullptr);
        return true;
    };
    if (PopupManager* stack = Popups::Stack())
        stack->CreateTextPopupFromKey("warehouse_over_capacity_message", expand, "warehouse_button_expand");
}

void MainPopupManager::CreateWarehouseExpandPopup(std::function<void()> onExecuted) {
    // CanExpand is asked before the popup is made. If it says no, onExecuted is dropped without
    // being called, so a caller must not depend on it to go on.
    if (WarehouseService::CanExpand()) Popups::Show<WarehouseExpandPopup>(std::move(onExecuted));
    else Popups::Tell("warehouse_expand_can_not_message");
}

// --- Decorations -----------------------------------------------------------------------------

DecoPopup* MainPopupManager::ShowDecoPopup() {
    // The farm is looked up when the callback runs, not when the popup opens, because the player's
    // farm may be a different one or none by then. With none, nothing is placed.
    return Popups::Show<DecoPopup>([](const PlacingDeco& placing) {
        if (PlayerFarm* farm = FarmManager::PlayerFarm()) farm->FarmPlacingDeco(placing);
    });
}

void MainPopupManager::ShowRecipePopup(int recipeId) { Popups::Show<RecipeDecoPopup>(recipeId); }

void MainPopupManager::ShowCraftableDecoPopup(int recipeId, int diff, int newCount) {
    // newCount - diff is the count before the change: 5 now with a diff of 3 means a step from 2
    // to 5. The player's present level goes into the search too. If nothing is found, no popup is
    // shown.
    for (const Master::Deco* deco : MasterDataManager::Deco.FindNewCraftableDecos(recipeId, newCount - diff, newCount,
                                                                                  CoreDataService::GetLevel()))
        Popups::Show<CraftableDecoPopup>(deco->id);
}

// --- Boxes -----------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowPresentBoxPopup(const AllQuestService::RecievedQuestBox& receivedBox) {
    // One record stands for the separate id, recipes and time of the other overload, and there is
    // no onClosed.
    return Popups::Show<OpenBoxPopup>(receivedBox);
}

UiPopupBase* MainPopupManager::ShowPresentBoxPopup(int boxId, const List<Rec<RecipeCount>>& recipes, int64_t receivedAt,
                                                   std::function<void()> onClosed) {
    return Popups::Show<OpenBoxPopup>(boxId, recipes, receivedAt, std::move(onClosed));
}

// --- Talk ------------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowEventHistoryPopup(int userId) { return Popups::Show<EventHistoryPopup>(userId); }

// --- Shop ------------------------------------------------------------------------------------

void MainPopupManager::ShowJewelShopPopup() { Popups::Show<JewelShopPopup>(); }

// --- Station ---------------------------------------------------------------------------------

void MainPopupManager::ShowStationPopup() { Popups::Show<MyStationPopup>(); }

// --- People ----------------------------------------------------------------------------------

UiPopupBase* MainPopupManager::ShowSocialFindUserPopup() { return Popups::Show<SocialFindUserPopup>(); }

// --- House -----------------------------------------------------------------------------------

void MainPopupManager::ShowPurlinPopup() { Popups::Show<PurlinPopup>(); }

// --- Events ----------------------------------------------------------------------------------

void MainPopupManager::ShowVisitorEventPopup(bool locked) { Popups::Show<VisitorEventPopup>(locked); }

void MainPopupManager::ShowRequestEventPopup(const RequestEventPopupResources& resources, bool locked) {
    Popups::Show<RequestEventPopup>(resources, locked);
}

// --- Fishing ---------------------------------------------------------------------------------

FishingPopup* MainPopupManager::ShowFishingPopup() { return Popups::Show<FishingPopup>(); }

// --- Settings --------------------------------------------------------------------------------

void MainPopupManager::ShowReviewCheckPopup(std::function<void()> onOk) {
    // Awake also puts this function into Outside::ShowReviewCheckPopup, so its signature has to go
    // on fitting that hook.
    Popups::Show<ReviewCheckPopup>(std::move(onOk));
}

}  // namespace Olvo
