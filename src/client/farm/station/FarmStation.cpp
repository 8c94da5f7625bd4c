/*
 * Draws the station house for a status and passes taps to the callback its owner gives in Init.
 * Until Init has run, a tap does nothing.
 */
#include "client/farm/station/FarmStation.h"

#include <algorithm>

#include "base/Log.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmStation, FarmTouchObject);

static constexpr float STATION_JUMP = 100;

void FarmStation::Init(std::function<bool()> newOnClick) {
    onClick = std::move(newOnClick);
    animationHelper = ScaleAnimationHelper(&spriteRenderer->GetNode(), STATION_JUMP);
}

void FarmStation::SetStatus(StationStatus status) {
    Log::Plain("Station Status Changed ", StatusName(status));
    // The first pair that lists the status wins; if none does, the former sprite stays.
    for (const StationSpriteStatusListPair& pair : statusSpritePair)
        if (std::ranges::count(pair.statusList, status)) return spriteRenderer->SetSprite(pair.sprite);
}

void FarmStation::Touch() {
    // The callback runs first, since its answer decides whether the house reacts at all.
    if (!onClick || !onClick()) return;
    FarmTouchObject::Touch();
    animationHelper.Play();
}

}  // namespace Olvo
