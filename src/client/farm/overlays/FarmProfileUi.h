#pragma once

#include "client/farm/overlays/FarmUiObject.h"

namespace Olvo {

// Tells whose farm is shown: a UiFarmProfile, which lies above this folder.
class FarmProfileUi : public FarmUiObject {
public:
    enum class ProfileType { MyFarm = 0, RecommendFarm = 1, OtherFarm = 2 };

    using FarmUiObject::Init;
    virtual void Init(ProfileType type) = 0;
};

}  // namespace Olvo
