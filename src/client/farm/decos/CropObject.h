#pragma once

#include "client/farm/Cell.h"
#include "engine/draw/DrawItem.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Outline;
class Picture;

// The plants on a field.
class CropObject : public Component {
public:
    void Init();
    bool SetSprite(int cropId, int newStatus);  // false when it shows this stage already
    void Hide();
    void PullOut();  // hides them with a flourish
    void SetSortingLayer(SortingLayer layer, int sortingOrder);
    void SetSortingOrder(int order);

private:
    int status = -1;  // the stage, 1 to 3; -1: hidden
    Ref<Picture> cropSprite;
    Ref<Outline> cropCollider;
};

}  // namespace Olvo
