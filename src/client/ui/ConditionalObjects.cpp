#include "client/ui/ConditionalObjects.h"

#include "client/assets/SpriteManager.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(ActiveBySetting, Component);
COMPONENT(ActiveLangObject, Component);
COMPONENT(LangImage, Component);

void ActiveBySetting::Awake() { GetNode().SetActive(MasterDataManager::Setting.GetBoolValue(settingKey)); }

void ActiveLangObject::Awake() {
    const LangData* current = LanguageManager::GetCurrentLang();
    targetObject->SetActive(current && current->lang == activeLang);
}

void LangImage::Awake() {
    Image* image = Get<Image>();
    if (!image || !LanguageManager::GetCurrentLang()) return;
    const Sprite* sprite = SpriteManager::GetUiLangSprite(resourceName);
    if (!sprite) return;
    image->SetSprite(sprite);
    image->color = Color();
}

}  // namespace Olvo
