/*
 * Adds its effects to the sound manager on start and takes them out on destruction; without a
 * manager it does nothing.
 */
#include "client/sound/SeRegistrator.h"

#include "client/sound/SoundManager.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(SeRegistrator, Component);

void SeRegistrator::Start() {
    if (SoundManager* manager = SoundManager::Instance()) manager->AddSeSettings(seSettings);
}

void SeRegistrator::OnDestroy() {
    if (SoundManager* manager = SoundManager::Instance()) manager->RemoveSeSettings(seSettings);
}

}  // namespace Olvo
