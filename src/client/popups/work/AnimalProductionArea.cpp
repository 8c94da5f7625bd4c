/*
 * Shows one animal's place in production, as a closed picture or a moving animal. Init loads both
 * and must come before Show, which picks the clip from the item and the index. An area once open
 * stays open, whatever later calls to Show say. The expand button appears just while it has an
 * action.
 */
#include "client/popups/work/AnimalProductionArea.h"

#include <algorithm>

#include "base/Random.h"
#include "client/assets/SettingsAssets.h"
#include "client/assets/SpriteManager.h"
#include "client/ui/UiButton.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Image.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(AnimalProductionArea, Component);

void AnimalProductionArea::Init(int index, int decoId) {
    Index = index;
    closeImage->SetSprite(SpriteManager::GetAnimalClosedSprite(decoId));
    Node* animal = Copy(AnimalAnimePrefabs::GetPrefab(decoId), animeParent);
    // Without a copy animeRoot stays empty, and SetAnimation returns early.
    if (!animal) return;
    animal->SetBranchLayer(animeParent->Layer());
    animeRoot = animal->GetBelow<AnimationRoot>(true);
}

void AnimalProductionArea::Show(bool open, int itemId) {
    isOpen = isOpen || open;
    ItemId = isOpen ? itemId : 0;
    animeParent->SetActive(isOpen);
    closeImage->GetNode().SetActive(!isOpen);
    if (isOpen) SetAnimation();
}

void AnimalProductionArea::SetExpandButtonAction(std::function<void()> action) {
    expandButton->GetNode().SetActive(bool(action));
    // Drops the former action, or one click could run both.
    expandButton->RemoveHandlers();
    if (action) expandButton->OnClick(std::move(action));
}

// They begin somewhere in their movement, so that they don't chew in step.
void AnimalProductionArea::SetAnimation() {
    constexpr const char* COLORS[] = {"yellow", "red", "blue"};
    // Index 4 gives 4 % 3 = 1, red; with an item that makes work_red.
    const std::string name = std::string(ItemId ? "work_" : "waiting_") + COLORS[Index % 3];
    if (!animeRoot || name == currentName) return;
    const int clip = std::max(0, animeRoot->FindClip(name));
    // Only the first clip starts at a random frame; later ones start at 0.
    const int start = currentName.empty() ? Random::Range(0, animeRoot->FrameCount(clip)) : 0;
    currentName = name;
    animeRoot->Play(clip, 0, float(start));
}

}  // namespace Olvo
