/*
 * Turns milestones of the game into named events with text values and passes them to the hooks.
 * The event senders all end in Send, which logs the name first; those with a table look their
 * number up there and stay silent when it isn't listed. The invite link is the state kept between
 * calls: Init drops it, SetInviteUrl stores the answer, and Invite refuses until that has
 * happened.
 */
#include "rules/player/AttributionManager.h"

#include <optional>
#include <span>

#include "base/Format.h"
#include "base/Log.h"
#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

namespace {

// What the value means depends on the table: a level, a decoration id, a storage capacity or a
// number of costumes.
struct Threshold {
    int value;
    const char* eventName;
};

constexpr Threshold LEVELS[] = {{2, "level_2"},    {5, "level_5"},   {7, "level_7"},   {10, "level_10"},
                                {20, "level_20"},  {30, "level_30"}, {40, "level_40"}, {50, "level_50"},
                                {60, "level_60"},  {70, "level_70"}, {80, "level_80"}, {90, "level_90"},
                                {100, "level_100"}};

constexpr Threshold SHOPS[] = {{1040000, "bakery"},    {1040010, "sweetshop"}, {1040020, "milkshop"},
                               {1040030, "cafe"},      {1040040, "sugarshop"}, {1040050, "iceshop"},
                               {1040060, "candyshop"}, {1040070, "fruitshop"}};

constexpr Threshold SECOND_HUTS[] = {{1030000, "cawbarn2"}, {1030010, "chickenCoop2"}};

constexpr Threshold STORAGES[] = {{110, "expandstorage110"},  {200, "expandstorage200"}, {300, "expandstorage300"},
                                  {405, "expandstorage405"},  {510, "expandstorage510"}, {600, "expandstorage600"},
                                  {700, "expandstorage700"},  {800, "expandstorage800"}, {900, "expandstorage900"},
                                  {1000, "expandstorage1000"}};

constexpr Threshold COSTUMES[] = {{1, "costume1"},   {5, "costume5"},   {10, "costume10"},
                                  {15, "costume15"}, {20, "costume20"}, {25, "costume25"}};

bool initialized = false;
// No value means that no answer has come since the last Init. GetInviteUrl hides that difference,
// Invite depends on it.
std::optional<std::string> inviteUrl;

void Send(const std::string& eventName, const AttributionManager::Values& values = {}) {
    Log::Plain("Attribution event: ", eventName);
    AttributionManager::OnSendEvent(eventName, values);
}

// Only a value that stands in the table is a milestone.
void SendThreshold(std::span<const Threshold> thresholds, int value) {
    // The match is exact, not "at least": level 7 sends level_7, level 8 sends nothing.
    for (const Threshold& threshold : thresholds)
        if (threshold.value == value) return Send(threshold.eventName);
}

int UserId() { return LocalSaveDataService::GetUserId(); }

void SendJewel(const char* eventName, int jewelCount) { Send(eventName, {{"JewelCount", std::to_string(jewelCount)}}); }

}  // namespace

void AttributionManager::Init() {
    // Stands before the early return so that every login drops the old link, which was requested
    // for the user id of that time. The service itself is started only by the first call.
    inviteUrl.reset();
    if (initialized) return;
    initialized = true;
    OnStartService();
}

void AttributionManager::SetUserId() { OnSetUserId(std::to_string(UserId())); }

void AttributionManager::GenerateInviteLink() { OnGenerateInviteLink(std::to_string(UserId()), "android"); }

void AttributionManager::SetInviteUrl(std::string url) { inviteUrl = std::move(url); }
std::string AttributionManager::GetInviteUrl() { return inviteUrl.value_or(""); }

bool AttributionManager::Invite(std::string_view text) {
    if (!inviteUrl) return false;
    const int id = UserId();
    // The id is cut into groups of three digits with leading zeros: 12345678 gives 12, 345 and
    // 678, so the text is 012-345-678.
    const std::string userText = Format("{0:D3}-{1:D3}-{2:D3}", id / 1000000, id / 1000 % 1000, id % 1000);
    std::string message = Format(text, userText, *inviteUrl);
    if (message.ends_with('\n')) message.pop_back();  // the line of a link that isn't there
    OnShareText(message);
    // Sent as soon as the text is handed over; the hook returns nothing, so this doesn't tell
    // whether the player finished sharing.
    SendInviteEvent();
    return true;
}

void AttributionManager::SendLoginEvent() { Send("af_login"); }
void AttributionManager::SendTutorialEvent() { Send("af_tutorial_completion"); }
void AttributionManager::SendIdfaAuthorizedEvent() { Send("af_idfa_authorized"); }
void AttributionManager::SendIdfaDeniedEvent() { Send("af_idfa_denied"); }

// Goes out for whatever level it is given, with the level as a value, while SendLevelUpEvent
// reports only the levels of its table under names of their own.
void AttributionManager::SendAfLevelUpEvent(int newLevel) {
    Send("af_level_achieved", {{"af_level", std::to_string(newLevel)}});
}

void AttributionManager::SendLevelUpEvent(int level) { SendThreshold(LEVELS, level); }

void AttributionManager::SendPurchaseEvent(const std::string& contentId, const std::string& orderId,
                                           const std::string& revenue, const std::string& currency) {
    Send("af_purchase",
         {{"af_content_id", contentId}, {"af_order_id", orderId}, {"af_revenue", revenue}, {"af_currency", currency}});
}

void AttributionManager::SendJewelShortenCropWaitEvent(int jewelCount) {
    SendJewel("Jewel_shorten_crop_wait", jewelCount);
}
void AttributionManager::SendJewelShortenItemWaitEvent(int jewelCount) {
    SendJewel("Jewel_shorten_item_wait", jewelCount);
}
void AttributionManager::SendJewelCompensateItemEvent(int jewelCount) {
    SendJewel("Jewel_compensate_item", jewelCount);
}
void AttributionManager::SendJewelExpandGardenEvent(int jewelCount) { SendJewel("Jewel_expandgarden", jewelCount); }
void AttributionManager::SendJewelExpandStorageEvent(int jewelCount) { SendJewel("Jewel_expandstorage", jewelCount); }
void AttributionManager::SendJewelShopEvent(int jewelCount) { SendJewel("Jewel_shop", jewelCount); }

void AttributionManager::SendFacilityBuildCompleteEvent(int decoId, int decoCount) {
    // The count picks the table: the first 1040030 sends "cafe", while the first 1030000 sends
    // nothing and the second sends "cawbarn2".
    if (decoCount == 1) SendThreshold(SHOPS, decoId);
    else SendThreshold(SECOND_HUTS, decoId);
}

void AttributionManager::SendExpandStoragEvent(int capacity) { SendThreshold(STORAGES, capacity); }
void AttributionManager::SendGetCostumeCountEvent(int count) { SendThreshold(COSTUMES, count); }
void AttributionManager::SendShovelEvent() { Send("shovel"); }
void AttributionManager::SendInviteEvent() { Send("invited"); }

}  // namespace Olvo
