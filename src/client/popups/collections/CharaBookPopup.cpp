/*
 * Lists the character book's entries as toggles and shows the chosen one with picture, name and
 * description. Whether an entry is unlocked is read once in Open and handed on to both its
 * thumbnail and its page, so the two agree for as long as the popup is open.
 */
#include "client/popups/collections/CharaBookPopup.h"

#include "base/TextOf.h"
#include "client/ui/UiSlideTween.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Toggle.h"
#include "rules/collections/CharaBookService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CharaBookPopup, UiPopupBase);
COMPONENT(CharaToggle, Component);

const Sprite* CharaBookPopup::GetPageSprite(int charaBookId) { return Sprites::Find(TextOf("cb_", charaBookId)); }

// Entry 3 gives "cb_3_thumb" when on and "cb_3_thumb_off" when not.
const Sprite* CharaBookPopup::GetThumbSprite(int charaBookId, bool isOn) {
    return Sprites::Find(TextOf("cb_", charaBookId, "_thumb", isOn ? "" : "_off"));
}

void CharaBookPopup::Open() {
    UiPopupBase::Open();
    for (const Master::CharaBook* entry : MasterDataManager::CharaBook.GetValues()) {
        const int id = entry->id;
        const bool isUnlocked = CharaBookService::IsUnLocked(*entry);
        CopyAs<CharaToggle>(charaTogglePrefab, toggleListArea)
            ->Init(GetThumbSprite(id, isUnlocked), [this, id, isUnlocked] { OnSelected(id, isUnlocked); });
    }
    // Runs after the toggles have subscribed, so that the first entry fills the page. An empty
    // book selects nothing.
    if (auto* first = toggleListArea->GetBelow<Toggle>()) first->SetOn(true);
}

void CharaBookPopup::OnSelected(int charaBookId, bool isUnlocked) {
    const auto& texts = MasterDataManager::Localize;
    // Just one of the two images is active at a time, and the other loses its sprite. A locked
    // entry shows its "off" thumbnail, the unknown name and no description.
    charaBookImage->GetNode().SetActive(isUnlocked);
    lockedCharaImage->GetNode().SetActive(!isUnlocked);
    charaBookImage->SetSprite(isUnlocked ? GetPageSprite(charaBookId) : nullptr);
    lockedCharaImage->SetSprite(isUnlocked ? nullptr : GetThumbSprite(charaBookId, false));
    nameText->SetText(isUnlocked ? texts.GetCharaBookName(charaBookId) : UNKNOWN_NAME);
    descriptionText->SetText(isUnlocked ? texts.GetCharaBookDescription(charaBookId) : "");
    slideTween->DoSlideTween();
}

void CharaToggle::Init(const Sprite* thumb, std::function<void()> onSelected) {
    charaImage->SetSprite(thumb);
    subscriptions += Get<Toggle>()->OnChanged.Subscribe([onSelected](bool isOn) {
        // Switching off is ignored, or the entry being left would fill the page too.
        if (isOn) onSelected();
    });
}

}  // namespace Olvo
