#include "client/popups/house/UiCostumeTab.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/house/CostumeTabContent.h"
#include "client/popups/house/PurlinPopup.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiCostumeTab, UiToggle);

void UiCostumeTab::SetCharacter(int characterId, bool hasNew) {
    face->SetSprite(SpriteManager::GetCommonCharacterIconSprite(characterId));
    newMark->SetActive(hasNew);
}

void UiCostumeTab::Clicked() {
    if (IsOn()) return;
    GetNode().GetAbove<PurlinPopup>()->GetCostumes().Leave([this] { UiToggle::Clicked(); });
}

}  // namespace Olvo
