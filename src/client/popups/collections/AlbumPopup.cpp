/*
 * Lists the album pages as toggles and shows the chosen one large. Open creates the toggles for
 * the player's level and selects the first, and each open toggle reports back to OnSelected.
 * AlbumToggle also clears its own "new" mark.
 */
#include "client/popups/collections/AlbumPopup.h"

#include <climits>

#include "base/TextOf.h"
#include "client/assets/SpriteManager.h"
#include "client/ui/UiSlideTween.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "rules/collections/AlbumListService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/CoreDataService.h"

namespace Olvo {

COMPONENT(AlbumPopup, UiPopupBase);
COMPONENT(AlbumToggle, Component);

// With the debug switch on, INT_MAX passes every level test, so no page is locked.
static int AlbumLevel() { return AlbumPopup::DEBUG_UNLOCK_ALL ? INT_MAX : CoreDataService::GetLevel(); }

void AlbumPopup::Open() {
    UiPopupBase::Open();
    for (const Master::Album* album : MasterDataManager::Album.GetAlbumData(AlbumLevel()))
        CopyAs<AlbumToggle>(albumTogglePrefab, toggleListArea)->Init(*album, [this, album] { OnSelected(*album); });
    if (auto* first = toggleListArea->GetBelow<AlbumToggle>()) first->Select();
}

void AlbumPopup::OnSelected(const Master::Album& album) {
    largeImage->GetNode().SetActive(true);
    largeImage->SetSprite(Sprites::Find(TextOf("album_", album.id)));
    nameText->SetText(MasterDataManager::Localize.GetAlbumName(album.id));
    tween->DoSlideTween();
}

void AlbumToggle::Init(const Master::Album& album, std::function<void()> onSelected) {
    // At level 7 a page of level 7 is open and one of level 8 is locked.
    const bool isLocked = AlbumLevel() < album.lv;
    Toggle* toggle = Get<Toggle>();
    toggle->SetInteractable(!isLocked);
    lock->SetActive(isLocked);
    thumbImage->GetNode().SetActive(!isLocked);
    newImage->SetActive(AlbumListService::IsNew(album, AlbumLevel()));
    // Returns before the subscription below, so a locked toggle has no callback to run.
    if (isLocked) return textUnlockLevel->SetTextFromKey("popup_album_level", album.lv);

    thumbImage->SetSprite(SpriteManager::GetAlbumThumbSprite(album.id));
    subscriptions += toggle->OnChanged.Subscribe([this, id = album.id, onSelected](bool selected) {
        if (!selected) return;
        onSelected();
        // Without the mark there is nothing to clear, so choosing a page again doesn't reach the
        // service.
        if (!newImage->IsActiveSelf()) return;
        newImage->SetActive(false);
        // Pages opened by the debug switch aren't recorded as seen.
        if (!AlbumPopup::DEBUG_UNLOCK_ALL) AlbumListService::Check(id);
    });
}

void AlbumToggle::Select() {
    // The active lock node stands for the locked state here, so Init must have run before.
    if (!lock->IsActiveSelf()) Get<Toggle>()->SetOn(true);
}

}  // namespace Olvo
