#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Effect;
class Outline;

// Whatever answers taps on a farm.
class FarmTouchObject : public Component {
public:
    enum class Height { GROUND, STANDING, SIGN };  // of outlines under one finger the highest is touched

    bool TutorialTouchEnable = false;  // also during the first-play tutorial

    virtual int sortingOrder() const = 0;  // the topmost one is touched
    virtual Height HeightOf(const Outline&) const { return Height::STANDING; }
    virtual bool AnswersVisitors() const { return false; }
    virtual void Touch();
    virtual Effect* CreateEffect();  // a burst of sparkles

    FIELDS(FarmTouchObject, TutorialTouchEnable)
};

}  // namespace Olvo
