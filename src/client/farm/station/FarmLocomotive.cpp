/*
 * Turns a distance along the track into wheel sprites and a rod position. Nothing is accumulated:
 * the same x gives the same picture, whichever way the train runs.
 */
#include "client/farm/station/FarmLocomotive.h"

#include <cmath>

#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmLocomotive, Component);

static constexpr size_t COUNT_PER_ROUND = 24;
static constexpr float REAR_SPEED = 400, FRONT_SPEED = 330;  // travel for a whole turn

// Subtracting the floor keeps the fraction positive for negative distances too: -100 of 400 gives
// 0.75, step 18. The last modulo catches a fraction that rounds up to 1.
static size_t StepOfRound(float distance, float round) {
    const float turns = distance / round;
    return size_t((turns - std::floor(turns)) * COUNT_PER_ROUND) % COUNT_PER_ROUND;
}

void FarmLocomotive::SetPositionX(float x) {
    UpdateFrontWheel(x);
    UpdateRearWheelAndBar(x);
}

void FarmLocomotive::UpdateFrontWheel(float distance) {
    frontWheel->SetSprite(wheelSprites[StepOfRound(distance, FRONT_SPEED) % wheelSprites.size()]);
}

void FarmLocomotive::UpdateRearWheelAndBar(float distance) {
    const size_t step = StepOfRound(distance, REAR_SPEED);
    const bool isSecondHalf = step >= COUNT_PER_ROUND / 2;
    // The second half turn mirrors the first. Step 18 with 12 positions takes entry 6, negated for
    // the front engine and as it stands for the back one.
    bar->SetPosition(barPositions[step % barPositions.size()] * (isSecondHalf == back ? 1.0f : -1.0f));
    rearWheel->SetSprite(wheelSprites[step % wheelSprites.size()]);
}

}  // namespace Olvo
