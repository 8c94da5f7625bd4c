/*
 * Shows the main house through an exchangeable look, copied from a prefab under spriteLocator.
 * Build replaces the look and brings it to the current side; later turns go through ObjectFlip to
 * its renderer, which keeps a side of its own.
 */
#include "client/farm/decos/PurlinDeco.h"

#include "client/assets/AssetBundleManager.h"
#include "client/farm/decos/AnimationDeco.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(PurlinRenderer, Component);
COMPONENT(PurlinStillRenderer, PurlinRenderer);
COMPONENT(PurlinAnimationRenderer, PurlinRenderer);
COMPONENT(PurlinDeco, DecoObject);

// --- Looks ---------------------------------------------------------------------------------

void PurlinStillRenderer::Init() {
    spriteRenderer = Get<Picture>();
    // Taken before the first turn, so that the unflipped picture can be put back later.
    nonFlipSprite = spriteRenderer->GetSprite();
}

void PurlinStillRenderer::Flip() {
    flip = !flip;
    // Without a second picture the first one is mirrored by a negative x scale.
    if (!flipSprite) return GetNode().SetScale({flip ? -1.0f : 1.0f, 1});
    spriteRenderer->SetSprite(flip ? flipSprite : nonFlipSprite);
    if (Outline* outline = Get<Outline>()) outline->SetSprite(spriteRenderer->GetSprite());
}

void PurlinAnimationRenderer::Init() {
    animationSpriteRoot = AnimationDeco::FindRoot(GetNode());
    if (animationSpriteRoot) animationSpriteRoot->Play(flip ? "idle_l" : "idle_r", 0);
}

void PurlinAnimationRenderer::Flip() {
    flip = !flip;
    if (Outline* outline = GetNode().GetBelow<Outline>(true)) outline->SetMirrored(!outline->IsMirrored());
    // Init picks the clip by flip, so running it again shows the new side.
    Init();
}

// --- The house -----------------------------------------------------------------------------

void PurlinDeco::Awake() {
    DecoObject::Awake();
    const int look = MasterDataManager::Setting.GetIntValue("omoya_image_no");
    Build(TutorialService::IsProcessing() ? 0 : look);
    // The tutorial shows look 0; a different one is built when it finishes. If the setting is 0
    // too, nothing would change.
    if (look != 0) subscriptions += TutorialService::OnFinished.Subscribe([this, look] { Build(look); });
}

void PurlinDeco::Build(int purlinId) {
    if (Node* old = spriteLocator->Child(0)) old->Destroy();
    Node* look = Copy(AssetBundleManager::GetPurlinPrefab(purlinId), spriteLocator);
    if (look) look->SetBranchLayer(spriteLocator->Layer());
    purlinRenderer = look ? look->Get<PurlinRenderer>() : nullptr;
    if (!purlinRenderer) return;
    purlinRenderer->Init();
    // A new look starts unflipped, so a single Flip brings it in line with the house.
    if (Flip) purlinRenderer->Flip();
}

void PurlinDeco::ObjectFlip() {
    if (purlinRenderer) purlinRenderer->Flip();
}

}  // namespace Olvo
