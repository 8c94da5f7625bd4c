#pragma once

#include "client/farm/FarmTouchObject.h"

namespace Olvo {

// The boat at the jetty: it takes the player fishing, from a certain level on.
class BoatObject : public FarmTouchObject {
public:
    int sortingOrder() const override { return 0; }
    void Touch() override;
    void Awake() override;

private:
    Ref<Node> boatAnimation;
    FIELDS(BoatObject, boatAnimation)
};

}  // namespace Olvo
