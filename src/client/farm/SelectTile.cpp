/*
 * Shows whether a thing may stand where it is held, by switching between two pictures of which
 * exactly one is active after SetPossible.
 */
#include "client/farm/SelectTile.h"

#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"

namespace Olvo {

COMPONENT(SelectTile, Component);

// The scale grows by a quarter for each cell: size 4 shows the picture at its own size.
void SelectTile::SetSize(int iSize) { GetNode().SetScale(float(iSize) * 0.25f); }

void SelectTile::SetPossible(bool iIs) {
    movePossibleSprite->GetNode().SetActive(iIs);
    moveImpossibleSprite->GetNode().SetActive(!iIs);
}

// Read from the picture's own switch, so no second flag can disagree with it.
bool SelectTile::IsSetPossible() const { return movePossibleSprite->GetNode().IsActiveSelf(); }

void SelectTile::LieOnTop(SortingLayer layer) {
    constexpr int OVER_ALL_GROUND = 100001;
    for (Picture* whole : {movePossibleSprite.Get(), moveImpossibleSprite.Get()}) {
        whole->SetSorting(layer, OVER_ALL_GROUND);
        // Each picture needs at least one child, and its first is hidden here.
        whole->GetNode().Child(0)->SetActive(false);
    }
}

static void Flash(Picture* picture, Color from, Color to) {
    // The starting colour is set first, because the tween swings between it and the target.
    picture->color = from;
    Tweens::Tint(picture, to, 1)->SetEase(Ease::Linear)->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

void SelectTile::FlashingStart() {
    // Both pictures get a tween, also the hidden one, since SetPossible may swap them later.
    Flash(movePossibleSprite, possibleColor, possibleFlashingColor);
    Flash(moveImpossibleSprite, impossibleColor, impossibleFlashingColor);
}

}  // namespace Olvo
