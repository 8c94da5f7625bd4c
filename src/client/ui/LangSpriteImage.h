#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/master/Lang.h"

namespace Olvo {

struct Sprite;

// Shows the picture of the display language on its node's image.
class LangSpriteImage : public Component {
public:
    struct LangSprite {
        Lang lang = Lang::JA;
        const Sprite* sprite = nullptr;
        FIELDS(LangSprite, lang, sprite)
    };

    void Awake() override;

private:
    std::vector<LangSprite> langSprites;
    FIELDS(LangSpriteImage, langSprites)
};

}  // namespace Olvo
