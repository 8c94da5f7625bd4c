/*
 * Keeps a running count beside a total and rewrites the label, such as 3/20, whenever either is
 * set.
 */
#include "client/fishing/PointNumText.h"

#include "base/TextOf.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(PointNumText, UiText);

void PointNumText::Init(int newStagePoint) {
    stagePoint = newStagePoint;
    Show();
}

void PointNumText::Increment() {
    point++;
    Show();
}

void PointNumText::Show() { SetText(TextOf(point, "/", stagePoint)); }

}  // namespace Olvo
