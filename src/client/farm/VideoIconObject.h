#pragma once

#include "client/farm/FarmTouchObject.h"

namespace Olvo {

// The woodland cinema beside the farm: it stands there while its advert can be watched.
class VideoIconObject : public FarmTouchObject {
public:
    int sortingOrder() const override { return 0; }
    void Touch() override;
    void Awake() override { ShowWhenAvailable(); }
    void Update() override { ShowWhenAvailable(); }  // the video service doesn't tell when it has one ready

private:
    void ShowWhenAvailable();

    Ref<Node> iconAnimation;
    FIELDS(VideoIconObject, iconAnimation)
};

}  // namespace Olvo
