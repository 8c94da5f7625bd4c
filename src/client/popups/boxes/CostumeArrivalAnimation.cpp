#include "client/popups/boxes/CostumeArrivalAnimation.h"

#include "client/assets/SpriteManager.h"
#include "client/popups/boxes/ArrivalAnimation.h"
#include "client/popups/boxes/OpenCanvasArea.h"
#include "client/sound/SeType.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CostumeArrivalAnimation, Component);

void CostumeArrivalAnimation::Init(OpenCanvasArea& area, int costumeId, std::function<void()> onReceive) {
    receiveAction = std::move(onReceive);
    area.SetName(MasterDataManager::Localize.GetCostumeName(costumeId));
    const auto onComplete = [this, words = Ref<OpenCanvasArea>(&area)] {
        completed = true;
        words->ShowName();
        words->ShowNextHint(true);
    };
    ArrivalAnimation& arrival = *Get<ArrivalAnimation>();
    arrival.PlayNew();
    arrival.StartAnimation(costumeArrivalPrefab, SpriteManager::GetCostumeSprite(costumeId), COSTUME_SCALE1,
                           COSTUME_SCALE2, onComplete);
    PlaySe(SeType::ARRIVAL_COSTUME);
}

void CostumeArrivalAnimation::Click() {
    if (!std::exchange(completed, false)) return;
    receiveAction();
    PlaySe(SeType::COMMON_OK);
}

}  // namespace Olvo
