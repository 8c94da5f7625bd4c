/*
 * Gives tappable farm things their default answer: a common sound, and sparkles one sorting order
 * above the thing, in the moving layer.
 */
#include "client/farm/FarmTouchObject.h"

#include "client/assets/Effect.h"
#include "client/sound/SeType.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmTouchObject, Component);

void FarmTouchObject::Touch() { PlaySe(SeType::COMMON_OK); }

Effect* FarmTouchObject::CreateEffect() {
    return EffectPrefabs::CreateEffect(
        {EffectType::KirakiraSplash, &GetNode(), sortingOrder() + 1, SortingLayer::MoveLayer});
}

}  // namespace Olvo
