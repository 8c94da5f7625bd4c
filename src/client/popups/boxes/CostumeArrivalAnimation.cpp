/*
 * Plays the entrance of a costume, then waits for the tap that takes it. Init starts the
 * animation, whose end shows the name and, after a pause, arms Click by setting completed. Click
 * then runs the stored receiveAction.
 */
#include "client/popups/boxes/CostumeArrivalAnimation.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/ArrivalAnimation.h"
#include "client/popups/boxes/OpenCanvasArea.h"
#include "client/sound/SeType.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CostumeArrivalAnimation, Component);

static constexpr float TIME_TO_READ = 0.5f;  // before a tap goes on

void CostumeArrivalAnimation::Init(OpenCanvasArea& area, int costumeId, std::function<void()> onReceive) {
    receiveAction = std::move(onReceive);
    area.SetName(MasterDataManager::Localize.GetCostumeName(costumeId));
    // This callback runs after Init has returned, so it holds the area as a Ref instead of using
    // the parameter.
    const auto onComplete = [this, words = Ref<OpenCanvasArea>(&area)] {
        words->ShowName();
        Tweens::Sequence(this)->AppendInterval(TIME_TO_READ)->AppendCall([this, words] {
            completed = true;
            words->ShowNextHint(true);
        });
    };
    ArrivalAnimation& arrival = *Get<ArrivalAnimation>();
    arrival.PlayNew();
    arrival.StartAnimation(costumeArrivalPrefab, SpriteManager::GetCostumeSprite(costumeId), COSTUME_SCALE1,
                           COSTUME_SCALE2, onComplete);
    PlaySe(SeType::ARRIVAL_COSTUME);
}

void CostumeArrivalAnimation::Click() {
    // A tap before the pause is over does nothing. The exchange disarms the click before
    // receiveAction runs, so a second tap cannot receive again.
    if (!std::exchange(completed, false)) return;
    receiveAction();
    PlaySe(SeType::COMMON_OK);
}

}  // namespace Olvo
