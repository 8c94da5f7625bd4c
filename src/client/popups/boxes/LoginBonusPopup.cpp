/*
 * Shows a login campaign as a grid of day slots, with its title, period and header picture. Init
 * fills the texts, copies a slot for each item in order of its count and then scales the grid to
 * fit. The claim state comes from receivedCount alone: the day after it is today's, both for the
 * slots and for the message. That message follows when the popup ends, and closeAction comes last.
 */
#include "client/popups/boxes/LoginBonusPopup.h"

#include <algorithm>

#include "base/DateTimeUtil.h"
#include "base/TextOf.h"
#include "client/assets/SpriteManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/ui/UiText.h"
#include "engine/draw/Image.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(LoginBonusPopup, UiPopupBase);
COMPONENT(LoginBonusItemSlot, Component);

// Nine hours in milliseconds, 9 * 3600 * 1000, by which Japan is ahead of UTC.
static constexpr int64_t JST_OFFSET = 32400000;
static constexpr float DAY_SLOT_GAP = 12;

POPUP_SAMPLE(LoginBonusPopup) {
    UserData::LoginBonus bonus;
    bonus.title = PopupSample::Heading();
    bonus.receivedCount = 3;
    bonus.startTime = DateTimeUtil::DeviceUnixTime();
    bonus.endTime = bonus.startTime + 28 * LoginBonusService::MILLI_SECONDS_PER_DAY;
    for (int day = 1; day <= 10; day++)
        bonus.loginBonusItems.push_back(Rec<UserData::LoginBonusItem>::New(
            UserData::LoginBonusItem{day, day * 10, 0, int(day % 3 ? PresentType::COIN : PresentType::JEWEL_FREE)}));
    Popups::Show<LoginBonusPopup>(bonus, nullptr, nullptr);
}

void LoginBonusPopup::Init(const UserData::LoginBonus& loginBonus, std::shared_ptr<Texture> picture,
                           std::function<void()> closeAction) {
    titleText->SetText(loginBonus.title);
    timeText->SetText(GetPeriodText(loginBonus));
    ShowHeader(std::move(picture));
    CreateSlots(loginBonus);
    okButton->OnClick([this] { Close(); });
    // The item's name is worked out now, because loginBonus is a reference that may be gone when
    // the popup ends. If today has no item, or no message came up, closeAction runs at once;
    // otherwise it waits for the message to go.
    CallAtEnd([itemName = GetTodaysItemText(loginBonus), closeAction] {
        const std::string text = MasterDataManager::Localize.GetText("loginbonus_popup_sys_recive", itemName);
        UiPopupBase* message = itemName.empty() ? nullptr : Popups::TellText(text);
        if (!closeAction) return;
        if (message) message->OnDestroying.Always([closeAction](UiPopupBase&) { closeAction(); });
        else closeAction();
    });
}

void LoginBonusPopup::ShowHeader(std::shared_ptr<Texture> picture) {
    // The picture is tested here and below before the last line moves it away.
    headerImage->GetNode().SetActive(picture != nullptr);
    headerDefaultImage->GetNode().SetActive(picture == nullptr);
    if (!picture) headerDefaultImage->SetSprite(SpriteManager::GetUiLangSprite("loginbonus_header"));
    headerImage->texture = std::move(picture);
}

// In as many centred rows as let the slots be largest.
static void ArrangeDaySlots(const Node& parent) {
    const int count = int(parent.ChildCount());
    if (count == 0) return;
    // The gap is part of the cell, so it shrinks along with the slots.
    const Vec2 cell = parent.Child(0)->Size() + Vec2{DAY_SLOT_GAP, DAY_SLOT_GAP};
    // Division rounded up: ten slots in 3 rows need 4 columns.
    const auto parts = [count](int each) { return (count + each - 1) / each; };
    // The tighter of width and height decides, and the cap of 1 keeps slots from growing beyond
    // their own size.
    const auto scaleFor = [&](int rows) {
        return std::min(
            {1.0f, parent.Size().x / (cell.x * float(parts(rows))), parent.Size().y / (cell.y * float(rows))});
    };
    int rows = 1;
    // A tie keeps the smaller number of rows. This also rules out empty rows: ten slots in 6 rows
    // need 2 columns, as in 5 rows, and so cannot come out larger.
    for (int more = 2; more <= count; more++)
        if (scaleFor(more) > scaleFor(rows)) rows = more;
    const int columns = parts(rows);
    const float scale = scaleFor(rows);
    for (int i = 0; i < count; i++) {
        // Ten slots in 3 rows of 4 columns fall into rows of 4, 4 and 2. The short row is centred
        // by its own count, its slots at -0.5 and 0.5 cells, and the rows stand at 1, 0 and -1
        // cells from the top down.
        const int row = i / columns, inRow = std::min(columns, count - row * columns);
        Node& slot = *parent.Child(size_t(i));
        slot.SetScale(scale);
        slot.SetOffset({(float(i % columns) - float(inRow - 1) / 2) * cell.x * scale,
                        (float(rows - 1) / 2 - float(row)) * cell.y * scale});
    }
}

void LoginBonusPopup::CreateSlots(const UserData::LoginBonus& loginBonus) {
    using Day = LoginBonusItemSlot::Day;
    // A copy of the list, since the sort must not reorder the caller's campaign.
    auto items = loginBonus.loginBonusItems;
    std::ranges::stable_sort(items, {}, [](const auto& item) { return item->count; });
    // With 3 received, counts 1 to 3 are RECEIVED, 4 is TODAY and 5 onwards is TO_COME.
    const int today = loginBonus.receivedCount + 1;
    int index = 0;
    for (const auto& item : items) {
        const Day day = item->count < today ? Day::RECEIVED : item->count == today ? Day::TODAY : Day::TO_COME;
        CopyAs<LoginBonusItemSlot>(itemSlotBase, slotParent)->Init(*item, day, index++);
    }
    // Comes after the loop because it counts and measures the slots already under the parent.
    ArrangeDaySlots(*slotParent);
}

std::string LoginBonusPopup::GetPeriodText(const UserData::LoginBonus& loginBonus) {
    const auto inJapan = [](int64_t time) {
        const int64_t offset = LoginBonusService::debugAdditionalTime + JST_OFFSET;
        const DateTime date = DateTimeUtil::ToDateTime(DateTimeUtil::AddMilliseconds(time, offset));
        // The month has no leading zero but the rest has two digits, as in 3/05 09:07.
        return Format("{0}/{1:D2} {2:D2}:{3:D2}", date.month, date.day, date.hour, date.minute);
    };
    return inJapan(loginBonus.startTime) + " ~ " + inJapan(loginBonus.endTime) + " (JST)";
}

std::string LoginBonusPopup::GetTodaysItemText(const UserData::LoginBonus& loginBonus) {
    for (const auto& item : loginBonus.loginBonusItems) {
        if (item->count != loginBonus.receivedCount + 1) continue;
        const auto type = PresentType(item->presentType);
        const std::string name = MasterDataManager::Localize.GetPresentName(type, item->targetId);
        // For these types the amount is left out; others read like "name x40".
        const bool isOwnedOnce =
            type == PresentType::PROFILE_ICON || type == PresentType::NICKNAME || type == PresentType::COSTUME;
        return isOwnedOnce ? name : TextOf(name, " x", item->amount);
    }
    return {};
}

void LoginBonusItemSlot::Init(const UserData::LoginBonusItem& item, Day day, int index) {
    // The day shown is the slot's place in the sorted list plus one, not the item's count.
    indexText->SetTextFromKey("loginbonus_popup_sys_day", index + 1);
    iconImage->SetSprite(SpriteManager::GetSprite(PresentType(item.presentType), item.targetId));
    countText->SetText(TextOf("x", item.amount));
    grayImage->SetActive(day == Day::RECEIVED);
    stampImage->SetActive(day == Day::RECEIVED);
    getEffect->SetActive(day == Day::TODAY);
    if (day == Day::TODAY) Get<Image>()->SetSprite(todaySprite);
}

}  // namespace Olvo
