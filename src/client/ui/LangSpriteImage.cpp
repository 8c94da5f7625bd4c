#include "client/ui/LangSpriteImage.h"

#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/LanguageManager.h"

namespace Olvo {

COMPONENT(LangSpriteImage, Component);

void LangSpriteImage::Awake() {
    const LangData* current = LanguageManager::GetCurrentLang();
    if (!current) return;
    for (const LangSprite& one : langSprites)
        if (one.lang == current->lang) return Get<Image>()->SetSprite(one.sprite);
}

}  // namespace Olvo
