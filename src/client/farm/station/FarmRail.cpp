/*
 * Extends the track at start-up by repeating the step from rail0 to rail1. The two placed pieces
 * count as numbers 0 and 1, and their distance, sprites and sorting order decide how the copies
 * look.
 */
#include "client/farm/station/FarmRail.h"

#include "base/TextOf.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(FarmRail, Component);

static constexpr int RAIL_COPY_NUM = 26;

void FarmRail::Awake() {
    const Vec2 first = rail0->GetNode().Position(), offset = rail1->GetNode().Position() - first;
    // Starts at 2, after the placed pieces. With rail0 at (0, 0) and rail1 at (100, 50), piece 2
    // lands at (200, 100) and piece 27 at (2700, 1350).
    for (int number = 2; number < 2 + RAIL_COPY_NUM; number++) {
        Node* node = Node::Create(TextOf("FarmRail", number), &GetNode());
        node->SetLayer(GetNode().Layer());
        node->SetPosition(first + offset * float(number));
        node->MoveToFirst();  // the far end is drawn first
        Picture* piece = node->Add<Picture>();
        piece->SetSprite((number % 2 ? rail1 : rail0)->GetSprite());
        piece->SetSortingOrder(rail1->GetSortingOrder());
    }
}

}  // namespace Olvo
