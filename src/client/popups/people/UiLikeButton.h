#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class UiTextOutline;

// On a button: likes a farm, once a day. It hides when today's likes have gone to others.
class UiLikeButton : public Component {
public:
    void Init(int targetId, std::function<void()> onTurnedPrivate);

private:
    void SetIsLiked(bool isLiked);
    Routine SendUpHearts();

    const Sprite *spriteLike = nullptr, *spriteLiked = nullptr, *heartEmpty = nullptr, *heartFull = nullptr;
    Ref<UiTextOutline> label;
    Ref<Image> heart;
    FIELDS(UiLikeButton, spriteLike, spriteLiked, heartEmpty, heartFull, label, heart)
};

}  // namespace Olvo
