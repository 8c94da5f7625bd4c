/*
 * Loads the close-up figures of characters 1 to 5 and hands them out by id; before LoadPrefabs has
 * run, each lookup gives null.
 */
#include "client/popups/events/RequestEventPopupResources.h"

#include "client/assets/AssetBundleManager.h"

namespace Olvo {

void RequestEventPopupResources::LoadPrefabs() {
    for (int charaId = 1; charaId <= 5; charaId++)
        charaPrefabs[charaId] = AssetBundleManager::GetCharacterCloseUpPrefab(charaId);
}

const Template* RequestEventPopupResources::GetCharacterControlPrefab(int charaId) const {
    const auto found = charaPrefabs.find(charaId);
    return found == charaPrefabs.end() ? nullptr : found->second;
}

}  // namespace Olvo
