/*
 * Runs the bubble of a single decoration. Show keeps a copy of the entry, draws it and places the
 * bubble; the button hands that entry on, and Hide drops it. The stored entry also serves as the
 * sign that the bubble is open.
 */
#include "client/popups/decos/DecoDetailArea.h"

#include "client/ui/UiButton.h"
#include "client/ui/UiCharaList.h"
#include "client/ui/UiScaleTween.h"
#include "client/ui/UiText.h"
#include "client/ui/UiUtil.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(DecoDetailArea, Component);

void DecoDetailArea::Init(std::function<void(const DecoStatus&)> onButtonClicked) {
    button->OnClick([this, onButtonClicked] {
        // The status is worked out again at the tap, and the callback gets its own copy, which
        // stays valid if the callback hides the bubble and so empties decoStatus.
        if (decoStatus && DecoCommon::StatusOf(*decoStatus) == DecoCommon::DecoStatusType::AVAILABLE)
            onButtonClicked(DecoStatus(*decoStatus));
    });
    Hide();
}

void DecoDetailArea::Show(const DecoStatus& entry, Vec2 position, const Sprite* availableSprite,
                          const Sprite* unavailableSprite) {
    decoStatus = entry;
    GetNode().SetActive(true);
    const DecoCommon::DecoStatusType status = Get<DecoCommon>()->SetData(entry);
    Get<Image>()->SetSprite(status == DecoCommon::DecoStatusType::AVAILABLE ? availableSprite : unavailableSprite);
    ShowNames(*entry.deco, status);
    linkCharaList->SetCharaList({entry.deco->linkChara.begin(), entry.deco->linkChara.end()});
    GetNode().SetWorldPosition(position);
    // Has to follow SetWorldPosition, since it corrects the position set there.
    UiUtil::MoveIntoSafeArea(GetNode(), false);
    Get<UiScaleTween>()->DoScaleTween();
}

// What is out of reach keeps its name a secret.
void DecoDetailArea::ShowNames(const Master::Deco& deco, DecoCommon::DecoStatusType status) {
    using enum DecoCommon::DecoStatusType;
    const auto& words = MasterDataManager::Localize;
    // All three texts are written each time, so nothing stays from the last decoration; for
    // LOCKED_LEVEL all are empty.
    decoNameText->SetText(status == AVAILABLE || status == UNAVAILABLE ? words.GetDecoName(deco.id) : "");
    unknownDecoNameText->SetText(status == NOT_ENOUGH_RECIPE ? "？？？" : "");
    recipeNameText->SetText(status == NOT_ENOUGH_RECIPE ? words.GetRecipeName(deco.recipeId) : "");
}

bool DecoDetailArea::Hide() {
    GetNode().SetActive(false);
    // The exchange empties the entry and tells whether there was one, so a second Hide returns
    // false.
    return std::exchange(decoStatus, std::nullopt).has_value();
}

}  // namespace Olvo
