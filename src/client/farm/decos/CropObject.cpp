/*
 * Shows the plants of a field at one stage and remembers that stage, so that the same one isn't
 * set twice. Init has to run before sprites or sorting are set.
 */
#include "client/farm/decos/CropObject.h"

#include "client/assets/Effect.h"
#include "client/assets/SpriteManager.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"

namespace Olvo {

COMPONENT(CropObject, Component);

void CropObject::Init() {
    cropSprite = Get<Picture>();
    cropCollider = Get<Outline>();
}

bool CropObject::SetSprite(int cropId, int newStatus) {
    // Only the stage is compared, not the crop. Another crop at the same stage shows up only after
    // Hide has reset the stage to -1.
    if (status == newStatus) return false;
    status = newStatus;
    GetNode().SetActive(true);
    cropSprite->SetSprite(SpriteManager::GetCropSprite(cropId, newStatus));
    // The touchable shape follows the plants as they grow.
    if (cropCollider) cropCollider->SetSprite(cropSprite->GetSprite());
    return true;
}

void CropObject::Hide() {
    status = -1;
    GetNode().SetActive(false);
}

void CropObject::PullOut() {
    Node& field = *GetNode().Parent();
    // The effect hangs on the field, not on this node, which Hide switches off below. It also
    // needs the current sprite, so hiding comes last.
    auto* effect = CopyAs<Effect>(Template::Find("HarvestEffect"), &field);
    effect->Init({.sortingLayer = SortingLayer::MoveLayer});
    effect->GetNode().SetBranchLayer(GetNode().Layer());
    effect->GetNode().FindBelow("plants")->Get<Picture>()->SetSprite(cropSprite->GetSprite());
    effect->GetNode().SetActive(true);
    Hide();
}

void CropObject::SetSortingLayer(SortingLayer layer, int sortingOrder) { cropSprite->SetSorting(layer, sortingOrder); }
void CropObject::SetSortingOrder(int order) { cropSprite->SetSortingOrder(order); }

}  // namespace Olvo
