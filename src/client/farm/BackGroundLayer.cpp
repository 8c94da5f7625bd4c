/*
 * Dresses the farm's four landscape pictures in the sprites of one background number, and can be
 * called again to change them.
 */
#include "client/farm/BackGroundLayer.h"

#include "base/TextOf.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(BackGroundLayer, Component);

void BackGroundLayer::Init(int backgroundNo) {
    // The number ends the sprite's name: 3 gives background_right_bottom_3. A new background needs
    // all four names.
    rightBottomRenderer->SetSprite(Sprites::Find(TextOf("background_right_bottom_", backgroundNo)));
    leftBottomRenderer->SetSprite(Sprites::Find(TextOf("background_left_bottom_", backgroundNo)));
    rightTopRenderer->SetSprite(Sprites::Find(TextOf("background_right_top_", backgroundNo)));
    leftTopRenderer->SetSprite(Sprites::Find(TextOf("background_left_top_", backgroundNo)));
}

}  // namespace Olvo
