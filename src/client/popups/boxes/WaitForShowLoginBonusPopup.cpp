/*
 * Takes a login bonus from the claim to the closed popup in one routine. The two local structs
 * turn callbacks into something that WaitFor can await: one ends with the server's answer, the
 * other when the popup reports that it is done. A header picture is fetched in between, and only
 * after an accepted claim.
 */
#include "client/popups/boxes/WaitForShowLoginBonusPopup.h"

#include "base/TextOf.h"
#include "client/assets/SpriteManager.h"
#include "client/assets/WebImageTextureManager.h"
#include "client/popups/boxes/LoginBonusPopup.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "rules/boxes/LoginBonusService.h"
#include "rules/net/ReplyWait.h"
#include "rules/net/UrlListManager.h"

namespace Olvo {

namespace {

struct LoginBonusClaim : ReplyWait<bool> {
    explicit LoginBonusClaim(const UserData::LoginBonus& bonus) {
        const auto complete = Completion();
        const auto onError = [complete](int) {
            complete(false);
            return false;  // the common error tells the player
        };
        // Claims the day after those received: with 3 received it asks for day 4.
        LoginBonusService::ReceiveLoginBonus(bonus.receivedCount + 1, bonus.id, std::bind_front(complete, true),
                                             onError);
    }
    bool IsAccepted() const { return Get(); }
};

struct LoginBonusShown : ReplyWait<bool> {
    LoginBonusShown(const UserData::LoginBonus& bonus, std::shared_ptr<Texture> header) {
        const std::function<void()> complete = std::bind_front(Completion(), true);
        // When no popup comes up nobody else would call `complete`, and the wait would never end.
        if (!Popups::Show<LoginBonusPopup>(bonus, std::move(header), complete)) complete();
    }
};

// Null stays in `header` when it can't be had.
Routine FetchLoginBonusHeader(int imageId, std::shared_ptr<Texture>& header) {
    const std::string language = SpriteManager::GetLangName().substr(0, 2);  // the site says "zh"
    // Image 12 in "en" gives "loginbonus/12_en.png" after the base address.
    return WebImageTextureManager::GetTexture(
        TextOf(UrlListManager::GetMiscUrl(), "loginbonus/", imageId, "_", language, ".png"),
        [&header](const std::shared_ptr<Texture>& texture) { header = texture; }, nullptr, /*cache=*/false);
}

}  // namespace

// `isAccepted` is written as soon as the claim is answered, before the popup shows, so the
// caller's variable must live as long as the routine.
Routine WaitForShowLoginBonusPopup(Rec<UserData::LoginBonus> loginBonus, bool& isAccepted) {
    std::shared_ptr<Texture> header;
    {
        // The inner scope lifts the block before the popup appears, and also on the early return.
        const LoadingBlock block;
        const LoginBonusClaim claim(*loginBonus);
        co_await WaitFor(&claim);
        isAccepted = claim.IsAccepted();
        if (!isAccepted) co_return;
        co_await FetchLoginBonusHeader(loginBonus->imageID, header);
    }
    const LoginBonusShown shown(*loginBonus, header);
    co_await WaitFor(&shown);
}

}  // namespace Olvo
